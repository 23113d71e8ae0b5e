namespace Brambleholt.Events;

/// <summary>What the texts and pictures of a look are called.</summary>
public static class EventLookKeys
{
    public const string Title = "Title";
    public const string Subtitle = "Subtitle";
    public const string Description = "Description";
    public const string HudButton = "HUDButton";
    public const string AnnouncementBanner = "AnnouncementBanner";
    public const string CalendarBanner = "CalendarBanner";

    /// <summary>The pictures that tell what the event is about.</summary>
    public static bool ShowsScene(string key) => key is HudButton or AnnouncementBanner or CalendarBanner;

    public static string GetCurrencyName(string currencyName) => $"{currencyName}Name";

    public static string GetCurrencyIcon(string currencyName, SpriteSize size) => currencyName + size switch
    {
        SpriteSize.Large => "LargeIcon",
        SpriteSize.ExtraLarge => "ExtraLargeIcon",
        _ => "MediumIcon",
    };
}
