using System.Collections;

namespace Brambleholt.Ui;

/// <summary>The nursery from inside: a door for each room, and behind it a pair, a basket or a baby.</summary>
public sealed class BreedingCenterPopup : Popup<BreedingCenterPopupRequest>
{
    private const float SecondsBetweenBaskets = 0.4f;

    private readonly Node _rooms = Kit.Row("Rooms", 18f);
    private readonly List<BreedingSlotView> _views = [];

    public BreedingCenterPopup() : base(new PopupShell("BreedingCenterPopup", 1000f, 0f, "building_nurseryHouse"))
    {
        Shell.FitHeight(0f, _rooms);
        Shell.AddPurse();
    }

    public override string AnalyticsScreenName => "breeding_center";

    public IReadOnlyList<BreedingSlotView> Rooms => _views;

    protected override void OnPopupOpen(PopupRequest request)
    {
        Clear();
        foreach (var slot in Request.BreedingBuildingModule.BreedingSlots)
        {
            var view = new BreedingSlotView(slot, Game);
            _views.Add(view);
            _rooms.Add(view.Node);
        }

        Shell.SetWidth(_views.Count * (BreedingSlotView.Width + 18f) - 18f + Shell.Margins);
        Shell.Purse!.Show(CurrencyType.Cash, CurrencyType.Gold);
        LookIntoNextBasket();
    }

    /// <summary>One after the other, unless something else has opened instead.</summary>
    protected override void OnFocusChanged()
    {
        if (IsInFocus && IsOpened) Run(LookFurther());
    }

    private IEnumerator LookFurther()
    {
        yield return Wait.Seconds(SecondsBetweenBaskets);
        if (IsInFocus && IsOpened) LookIntoNextBasket();
    }

    /// <summary>Nobody who comes to look into a basket wants to look for it first.</summary>
    private void LookIntoNextBasket()
    {
        if (Request.BreedingBuildingModule.BreedingSlots.FirstOrDefault(static slot => slot.State is BreedingSlotState.ReadyToReveal or BreedingSlotState.Revealed) is { } news)
            BirthPopupRequest.Reveal(news, Game);
    }

    protected override void OnPopupClosed()
    {
        Clear();
        base.OnPopupClosed();
    }

    private void Clear()
    {
        _views.Clear();
        foreach (var room in _rooms.Children.ToArray()) room.Destroy();
    }
}
