namespace Brambleholt.Events;

/// <summary>The pictures and texts of one event, wherever they come from.</summary>
public interface IEventLook
{
    ILocalizedString? FindText(string key);

    Sprite? FindImage(string key);
}

/// <summary>
/// A look that comes with the game: its pictures lie under "event/", its texts begin with "event_". Events that differ in nothing but
/// their prize share one, and add a scene: "dig/caveLion".
/// </summary>
public sealed class PackedEventLook(string assetKey) : IEventLook
{
    private readonly string _shared = assetKey.Split('/')[0];

    /// <summary>Festivals that only a server knows have names of their own, and the scene of a related one.</summary>
    private static readonly Dictionary<string, string> Scenes = new()
    {
        ["marineMarvels"] = "featherFlight",
        ["faunaFestival"] = "rainforest",
        ["parkFestival"] = "savannaSafari",
    };

    /// <summary>Whether an event may wear it: one without a name would be nothing to play.</summary>
    public bool Exists => Localization.ContainsKey(GetTextKey(EventLookKeys.Title));

    public ILocalizedString? FindText(string key) => Localization.ContainsKey(GetTextKey(key)) ? Localization.Key(GetTextKey(key)) : null;

    /// <summary>One scene serves for its button and its banners, unless something has a picture of its own.</summary>
    public Sprite? FindImage(string key) =>
        Sprites.Find($"event/{_shared}/{key}") ?? (EventLookKeys.ShowsScene(key) ? Sprites.Find($"event/{Scenes.GetValueOrDefault(assetKey, assetKey)}") : null);

    private string GetTextKey(string key) => $"event_{_shared}_{key.ToLowerInvariant()}";
}
