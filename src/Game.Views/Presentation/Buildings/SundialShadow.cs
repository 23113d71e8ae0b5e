namespace Brambleholt.Presentation;

/// <summary>The shadow of a sundial stands at the hour of the player's own day. At night it is the only one that still works.</summary>
public sealed class SundialShadow : Component
{
    public const string Sundial = "sundial";

    private readonly AnimatedSpriteBase _shadow;
    private readonly AnimatedSpriteDefinition[] _hours;
    private int _shown = -1;

    /// <param name="shadow">As it goes around once, with a picture for each hour of the dial.</param>
    public SundialShadow(AnimatedSpriteBase shadow) =>
        (_shadow, _hours) = (shadow, [.. shadow.Definition.Sprites.Select(static hour => new AnimatedSpriteDefinition([hour]))]);

    public static void Follow(GridObjectRendererGroup layers)
    {
        foreach (var layer in layers.ChildRenderers)
            if (layer.AnimatedSprite is { } shadow) layers.Node.Add(new SundialShadow(shadow));
    }

    protected override void OnEnable() => Show();

    protected override void OnFrame() => Show();

    private void Show()
    {
        var hour = AntiCheatDateTime.Now.Hour % _hours.Length;
        if (hour == _shown) return;
        _shadow.Definition = _hours[_shown = hour];
    }
}
