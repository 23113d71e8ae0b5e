namespace Brambleholt.Ui;

/// <summary>
/// A button of the display. To add one, describe it in <see cref="HUDButtons"/>, in the group to which it belongs and in the
/// order in which it stands there:
/// <code>
/// new("Book", HUDGroup.LowerLeft, HUDRegionType.CollectionButton, 88f)
/// {
///     Style = ButtonStyleType.HomeButton,
///     Sign = "album",
///     FromLevel = static properties => properties.HUDProperties.CollectionUnlockLevel,
///     Badge = static game => game.StickerBookManager.PagesWithNews,
///     Clicked = static game => game.PopupManager.RequestSinglePopup(new AnimalCollectionPopupRequest()),
/// },
/// </code>
/// Its place, how it slides in and out, and who makes room for it follow from the group. A button that shows more than a sign
/// gives <see cref="Build"/> instead of sign and tap; a component of it that needs the game is an <see cref="IHUDButtonView"/>.
/// For lessons and flights, <c>HUDView.Find</c> gives such a component and <c>HUDView.FindButton</c> the button of a region.
/// </summary>
/// <param name="Name">Of its node, for scripts and tests.</param>
/// <param name="Region">With what it is hidden. Buttons may share one.</param>
/// <param name="Size">Its side. What isn't square has a <see cref="Height"/> too.</param>
public sealed record HUDButton(string Name, HUDGroup Group, HUDRegionType Region, float Size)
{
    public float Height { get; init; } = Size;

    /// <summary>Green builds and cares, blue asks, gold offers, beige only looks.</summary>
    public ButtonStyleType Style { get; init; } = ButtonStyleType.HomeButton;

    /// <summary>A white sign, or the whole name of a picture.</summary>
    public string Sign { get; init; } = "";

    public Action<Game>? Clicked { get; init; }

    public Func<Node>? Build { get; init; }

    public Func<Properties, int>? FromLevel { get; init; }

    /// <summary>Whether there is anything to show. Asked a few times a second, as the badge is: both have to be quick and make nothing.</summary>
    public Func<Game, bool>? IsAvailable { get; init; }

    /// <summary>How much waits there to be collected. None without a number to show.</summary>
    public Func<Game, int>? Badge { get; init; }
}

/// <summary>A part of a button that follows the game.</summary>
public interface IHUDButtonView
{
    void Initialize(Game game);
}
