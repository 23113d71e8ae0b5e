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

    /// <summary>These, where somebody helps, and where players meet.</summary>
    public static Node BuildAll()
    {
        var row = BuildRow();
        if (PublisherAddresses.Support is not null) row.Add(Build("get_help", static () => PublisherAddresses.Support));
        foreach (var (name, address) in PublisherAddresses.Pages) row.Add(Build(name, Localization.Literal(name), () => address));
        return row;
    }

    public static Node Build(string key, Func<string?> getAddress) => Build(key, Localization.Key(key), getAddress);

    private static Node Build(string name, ILocalizedString text, Func<string?> getAddress)
    {
        var button = Kit.Button(name, ButtonStyleType.RectangleBeige, new OMBText { Size = FontSize.Size18, Touchable = false, LocalizedString = text });
        button.Clicked += () => WebPages.Open(getAddress());
        return button.Node.Fixed(170f, 48f);
    }
}
