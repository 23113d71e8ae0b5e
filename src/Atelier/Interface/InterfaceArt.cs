namespace Atelier.Interface;

/// <summary>Everything that the interface is drawn with.</summary>
public static class InterfaceArt
{
    public static IEnumerable<Sprite> All =>
    [
        .. ButtonArt.All(),
        .. PanelArt.All(),
        .. SignArt.All(),
        .. CurrencyArt.All(),
        .. GiftArt.All(),
        .. LetterArt.All(),
        .. ChestArt.All(),
        .. PatternArt.All(),
        .. FilmArt.All(),
        .. PodiumArt.All(),
        .. AvatarArt.All(),
        .. FriendArt.Backgrounds(),
        .. BalloonArt.All(),
        .. TitleArt.All(),
        .. LandscapeArt.All(),
        .. FamilyArt.All(),
        .. GuideArt.All(),
        .. TileArt.All(),
        .. DigArt.All(),
        .. FestivalArt.All(),
        .. SparkArt.All(),
        .. WeatherArt.All(),
    ];

    /// <summary>Makes the sprites known; nothing is painted before it is seen.</summary>
    public static void Register()
    {
        foreach (var sprite in All) Sprites.Add(sprite);
    }
}
