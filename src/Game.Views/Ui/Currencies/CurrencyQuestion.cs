namespace Brambleholt.Ui;

/// <summary>Wherever a currency is shown, a tap on it asks what it is for.</summary>
public static class CurrencyQuestion
{
    public static event Action<CurrencyType>? AskedEvent;

    /// <summary>Lets the player ask about what this shows. What has no explanation takes no touches.</summary>
    public static Node Explaining(this Node node, CurrencyType type)
    {
        if (Localization.IsNullOrEmpty(type.ToLocalizedExplanation())) return node;
        var touch = new Button();
        touch.Clicked += () =>
        {
            AudioManager.PlayClip(Clip.Click);
            AskedEvent?.Invoke(type);
        };
        node.Add(new Node("Question", new GraphicRaycastTarget(), touch).Filling());
        return node;
    }
}
