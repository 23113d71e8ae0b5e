using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Ui;

/// <summary>A bar below the island while a guest waits to be shown something. A tap on a building in the park answers him.</summary>
public abstract class GuidePopup<TRequest> : Popup<TRequest> where TRequest : PopupRequest
{
    private readonly GamePlayMode _mode;

    protected GuidePopup(string name, float height, GamePlayMode mode) : base(PopupShell.Bar(name, 760f, height))
    {
        _mode = mode;
        var cancel = Kit.SignButton("Cancel", ButtonStyleType.CloseButton, "close", 80f);
        // Room for the longest name, in every language.
        Shell.Ribbon.Sized(740f, 60f);
        Shell.Content.Add(new Node("Wanted", Wanted).Sized(120f, 96f).At(TextAnchor.MiddleLeft, 6f));
        Shell.Content.Add(cancel.Node.Sized(80f, 80f).At(TextAnchor.MiddleRight, -4f));
        cancel.Clicked += OnCloseClicked;
    }

    /// <summary>What he would like.</summary>
    public Picture Wanted { get; } = Kit.Icon();

    /// <param name="answer">Whether the building is the right one.</param>
    /// <param name="places">Everything else turns grey.</param>
    protected void Ask(GuestWalker guest, Func<Building, bool> answer, IReadOnlySet<IGridObject>? places = null)
    {
        Shell.Title.LocalizedString = Localization.Format(Localization.Key("guest_asks_for_the_way"), Localization.Literal(guest.Name ?? ""));
        Game.GameplayModeManager.SetActiveMode(_mode, places);
        Game.GameplayModeManager.TileChosen = chosen => chosen is Building building && answer(building);
    }

    protected void StopAsking() => Game.GameplayModeManager.SetActiveModeIfCurrentWasMode(_mode, GamePlayMode.Normal);
}
