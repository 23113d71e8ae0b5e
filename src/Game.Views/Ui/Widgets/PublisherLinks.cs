namespace Brambleholt.Ui;

/// <summary>Buttons to the pages that whoever publishes the game has written.</summary>
public static class PublisherLinks
{
    /// <summary>Those about the player's rights; only what there is.</summary>
    public static Node BuildRow()
    {
        var row = Kit.Row("Pages", 14f);
        if (PublisherAddresses.Terms is not null) row.Add(Build("terms_of_service", static () => PublisherAddresses.Terms));
        if (PublisherAddresses.Privacy is not null) row.Add(Build("privacy_policy", static () => PublisherAddresses.Privacy));
        return row;
    }

    public static Node Build(string key, Func<string?> getAddress)
    {
        var button = Kit.Button(key, ButtonStyleType.RectangleBeige, key, FontSize.Size18);
        button.Clicked += () => WebPages.Open(getAddress());
        return button.Node.Fixed(170f, 48f);
    }
}
