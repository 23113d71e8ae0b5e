/*
 * Shows what the land in Request.Block demands and costs, and follows the player when he chooses
 * other land. The base class draws it and asks Offer for the numbers, which are read from the
 * block again at every call. OnPopupOpen listens to the request and the event director, limits
 * input and sets TileChosen; Release takes all of this back. In between, a new selection redraws
 * the offer, and news of an EmergencyExpansionsEvent has the prices read afresh.
 */
namespace Brambleholt.Ui;

/// <summary>What a piece of land demands, while the player looks at it.</summary>
public sealed class BuyExpansionPopup : BaseUnlockPopup<BuyExpansionPopupRequest>
{
    /// <summary>Taps on the island choose other land; nothing else there is touched meanwhile.</summary>
    private static readonly InputDisableRequest InputRequest =
        new(InputDisableRequestSource.ExpansionPopup, InputHandlerFlags.IslandInput | InputHandlerFlags.IslandOverlay);

    private InputDisableRequestHandler? _inputDisableRequestHandler;
    private const float Height = 236f;
    private const float WarningHeight = 34f;

    private readonly Node _warning = new Node("Warning", Kit.Text("land_out_of_reach", FontSize.Size22, TextStyleType.RedDefault, minSize: FontSize.Size18)).Fixed(800f, WarningHeight);
    private BuyExpansionPopupRequest? _request;

    public BuyExpansionPopup() : base(PopupShell.Bar("BuyExpansionPopup", 860f, Height))
    {
        Shell.Title.LocalizedString = Localization.Key("buy_expansion");
        var cancel = Kit.SignButton("Cancel", ButtonStyleType.CloseButton, "close", 64f);
        Shell.Content.Add(Kit.Column("Column", 12f, _warning, Widgets.Needs, Widgets.Options.Node).Filling());
        Shell.Window.Add(cancel.Node.At(TextAnchor.UpperRight, 14f, 14f).AtReadingSide());
        Shell.AddPurse();
        cancel.Clicked += OnCloseClicked;
    }

    public override string AnalyticsScreenName => "buy_expansion";

    protected override UnlockOffer Offer
    {
        get
        {
            var prices = Request.Block.Prices;
            return new UnlockOffer(
                "clear_land", prices.AppealLevelRequired, prices.ShovelPrice, prices.CashPrice, Request.Block.UnlockSeconds,
                prices.GoldPrice)
            {
                NeedsCrane = true, TimeScale = Request.Block.TimeScale,
            };
        }
    }

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _inputDisableRequestHandler = popupViewModel.InputDisableRequestHandler;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        // Release takes its handler off this same object, and null means that there is nothing to
        // undo.
        _request = Request;
        _request.SelectedExpansionChangedEvent += OnLandSelected;
        Game.EventDirector.EventAddedEvent += OnEventChanged;
        Game.EventDirector.EventRemovedEvent += OnEventChanged;
        Game.EventDirector.EventStateChangedEvent += OnEventChanged;
        _inputDisableRequestHandler?.RequestDisableInput(InputRequest);
        Game.GameplayModeManager.TileChosen = LeaveFor;
        base.OnPopupOpen(request);
        WarnIfOutOfReach();
    }

    /// <summary>
    /// Closing is handed over as a callback, so code added after this call can't assume that the
    /// popup is open, nor that it is closed.
    /// </summary>
    protected override void Unlock(Currencies price, bool instant) => Request.Block.TryUnlock(price, instant, OnCloseClicked);

    protected override void Release()
    {
        base.Release();
        // Stops a release without an opening, or a second one, so that input is enabled once for
        // each time it was disabled.
        if (_request is null) return;
        _request.SelectedExpansionChangedEvent -= OnLandSelected;
        Game.EventDirector.EventAddedEvent -= OnEventChanged;
        Game.EventDirector.EventRemovedEvent -= OnEventChanged;
        Game.EventDirector.EventStateChangedEvent -= OnEventChanged;
        _request = null;
        _inputDisableRequestHandler?.RequestEnableInput(InputRequest);
        Game.GameplayModeManager.TileChosen = null;
    }

    private void OnLandSelected()
    {
        UpdateVisuals();
        WarnIfOutOfReach();
    }

    /// <summary>Who buys it all the same knows that guests won't come there for now.</summary>
    private void WarnIfOutOfReach()
    {
        var isOutOfReach = Request.Block.IsOutOfReach;
        _warning.SetActive(isOutOfReach);
        // With the warning the window is 236 + 34 = 270 high, and it shrinks again for land within
        // reach.
        Shell.SetHeight(isOutOfReach ? Height + WarningHeight : Height);
    }

    private void OnEventChanged(EventBase liveEvent)
    {
        // UpdateVisuals alone isn't enough: prices that stay in the offer stay locked at the
        // amount shown. ChangePrices lets go of them first and then locks what they have become.
        if (liveEvent is EmergencyExpansionsEvent) ChangePrices();
    }
}
