/*
 * Fills the screen behind a popup with a gradient and a drifting pattern, and changes between
 * looks by fading. Two equal sheets lie on each other, and _visible says which one counts as
 * current. A gradual SetStyle dresses the other sheet, lifts it to the front and fades it in over
 * the old one; an instant SetStyle redresses the current sheet and hides the other. The GetStyle
 * overloads turn a rarity or a chest type into a style.
 */
namespace Brambleholt.Ui;

public enum ScrollingBackgroundStyle
{
    Default = 0,
    Common = 1,
    Rare = 2,
    Legendary = 3,
}

/// <summary>Dusk over the whole screen, through which no window behind shows, with a pattern that drifts. What is rare changes its colour.</summary>
public sealed class ScrollingBackground : Component
{
    private const float FadeSeconds = 0.35f;

    private int _visible;
    /// <summary>
    /// Null until the first SetStyle, so that even Default, whose value is 0, counts as a change
    /// then.
    /// </summary>
    private ScrollingBackgroundStyle? _style;

    public required IReadOnlyList<Sheet> Sheets { get; init; }

    /// <summary>One of the two that take turns.</summary>
    public sealed record Sheet(UIGradient Gradient, Picture Pattern, Tweener FadeIn);

    public static ScrollingBackground Build()
    {
        var background = new ScrollingBackground { Sheets = [BuildSheet(), BuildSheet()] };
        _ = new Node("Background", background).Filling().With([.. background.Sheets.Select(sheet => sheet.Gradient.Node)]);
        return background;
    }

    /// <summary>
    /// Whatever is not named falls to Common; Default is not returned by either overload and has to
    /// be asked for directly.
    /// </summary>
    public static ScrollingBackgroundStyle GetStyle(Rarity rarity) => rarity switch
    {
        Rarity.Legendary or Rarity.Mythical => ScrollingBackgroundStyle.Legendary,
        Rarity.Rare => ScrollingBackgroundStyle.Rare,
        _ => ScrollingBackgroundStyle.Common,
    };

    public static ScrollingBackgroundStyle GetStyle(ChestType type) => type switch
    {
        ChestType.Diamond => ScrollingBackgroundStyle.Legendary,
        ChestType.Golden => ScrollingBackgroundStyle.Rare,
        _ => ScrollingBackgroundStyle.Common,
    };

    public void SetStyle(ScrollingBackgroundStyle style, bool instant = false)
    {
        // The same style again leaves a running fade alone instead of starting it over.
        if (style == _style) return;
        _style = style;
        // Must be read before the index turns. With _visible at 0, a gradual change sets it to 1:
        // sheet 0 is the old one, sheet 1 gets the new colours.
        var old = Sheets[_visible];
        if (!instant) _visible = 1 - _visible;
        var sheet = Sheets[_visible];
        var (top, bottom, pattern) = style switch
        {
            ScrollingBackgroundStyle.Rare => ("1C4E8C", "2F86C9", "gems"),
            ScrollingBackgroundStyle.Legendary => ("8A4B0C", "E0952A", "stars"),
            ScrollingBackgroundStyle.Common => ("1F5A3A", "55A04A", "leaves"),
            _ => ("3A2A5E", "7A5AA0", "paws"),
        };
        sheet.Gradient.ApplyGradient(Color.Hex(top), Color.Hex(bottom), 0f);
        sheet.Pattern.Sprite = Sprites.Get($"pattern/{pattern}");
        // At the end of the fade the alpha is 1, at the start 0: an instant change shows the sheet
        // fully, a gradual one starts it unseen.
        sheet.FadeIn.StopAndReset(resetToEnd: instant);
        if (instant)
        {
            Sheets[1 - _visible].FadeIn.StopAndReset(resetToEnd: false);
            return;
        }

        // The last sibling is drawn on top, so the new sheet covers the old one as it fades in,
        // and the old one needs no fade out.
        sheet.Gradient.Node.SiblingIndex = int.MaxValue;
        sheet.FadeIn.Play();
        old.FadeIn.StopIfPlaying();
    }

    private static Sheet BuildSheet()
    {
        var (gradient, fade) = (new UIGradient(), new Fade());
        var drifting = DriftingPattern.Build(out var pattern);
        // The fade sits on the sheet's own node, so gradient and pattern appear together.
        var fadeIn = new Tweener { Tracks = [new CanvasGroupAlphaTweenerTrack { Component = fade, From = 0f, To = 1f, Duration = FadeSeconds, Curve = Curve.Linear() }] };
        _ = new Node("Sheet", new Picture { Touchable = false }, gradient, fade, fadeIn) { drifting }.Filling();
        return new Sheet(gradient, pattern, fadeIn);
    }
}
