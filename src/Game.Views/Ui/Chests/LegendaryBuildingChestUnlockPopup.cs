/*
 * Walks the player through the buildings that the request lists as unlocked, one per press of
 * Continue. OnPopupOpen sets the scene with an open Diamond chest, puts _shown before the first
 * entry and calls OnContinueClicked, which so serves the first building as well as the later ones.
 * That method moves the index on, fills picture and name and restarts the rise, or closes the
 * popup once the list is used up. OnGoToChestsClicked leaves early for the shop.
 */
namespace Brambleholt.Ui;

/// <summary>Shows what chests may hold from now on: one treasure after another rises out of the light.</summary>
public sealed class LegendaryBuildingChestUnlockPopup : Popup<LegendaryBuildingChestUnlockPopupRequest>
{
    /// <summary>
    /// Passes its goal before it settles: 1.08 at 0.65 of the time. On the way from -140 to 60 that
    /// is -140 + 200 × 1.08 = 76, so 16 above the rest.
    /// </summary>
    private static readonly Curve Rise = new(new CurveKey(0f, 0f, 0f, 4f), new CurveKey(0.65f, 1.08f), new CurveKey(1f, 1f));

    private readonly Tweener _rising;
    private int _shown;

    public LegendaryBuildingChestUnlockPopup() : base(PopupShell.Stage("LegendaryBuildingChestUnlockPopup"))
    {
        // The place in the layout, 60 up from the middle, equals the end of the Y track, so the
        // picture rests where it was laid out. Change both together.
        var treasure = new Node("Treasure", BuildingImage).Sized(300f, 270f).At(TextAnchor.MiddleCenter, 0f, 60f);
        _rising = new Tweener
        {
            Tracks =
            [
                new AnchoredPositionYTweenerTrack { Component = treasure.RequireBox(), From = -140f, To = 60f, Duration = 0.6f, Curve = Rise },
                new TransformScaleTweenerTrack { Component = treasure, From = Vector3.One * 0.1f, To = Vector3.One, Duration = 0.6f, Curve = Rise },
            ],
        };
        Shell.Content.With(
            Background.Node,
            Rays.Node.At(TextAnchor.MiddleCenter, 0f, 60f),
            new Node("Heading", Kit.Text("new_in_chests", FontSize.Size50, TextStyleType.GoldSh, minSize: FontSize.Size30)).AlongTop(72f, 26f, 80f, 80f),
            Chest.Node.At(TextAnchor.LowerCenter, 0f, 104f),
            treasure,
            new Node("Name", NameText).AlongTop(56f, 96f, 100f, 100f),
            Confetti.Node.At(TextAnchor.MiddleCenter),
            Kit.ButtonRow(ChestsButton.Node, ContinueButton.Node).AlongBottom(90f, 16f));
        Chest.Node.RequireBox().Pivot = new Vector2(0.5f, 0f);
        Shell.Root.Add(_rising);
        ContinueButton.Clicked += OnContinueClicked;
        ChestsButton.Clicked += OnGoToChestsClicked;
    }

    public ScrollingBackground Background { get; } = ScrollingBackground.Build();

    public Rays Rays { get; } = Kit.Rays(860f);

    public ChestView Chest { get; } = ChestView.Build(1.15f);

    public Picture BuildingImage { get; } = Kit.Icon();

    public OMBText NameText { get; } = Kit.Text(FontSize.Size40, TextStyleType.GoldSh, minSize: FontSize.Size22);

    public Engine.Animation.Particles Confetti { get; } = Kit.Particles("Confetti", UiParticleLooks.Confetti);

    public OMBButton ContinueButton { get; } = Kit.Button("Continue", ButtonStyleType.RectangleLargeRoundedGreen, "continue");

    public OMBButton ChestsButton { get; } = Kit.Button("Chests", ButtonStyleType.RectangleLargeRoundedGold, "to_the_chests");

    public override string AnalyticsScreenName => "legendary_building_chest_unlock";

    protected override void OnPopupOpen(PopupRequest request)
    {
        Background.SetStyle(ScrollingBackgroundStyle.Legendary, instant: true);
        Rays.Toggle(true);
        Chest.Initialize(ChestType.Diamond);
        // Puts the drop at its end, so the chest already stands there when it opens.
        Chest.DropTweener.StopAndReset(resetToEnd: true);
        Chest.Shine(Color.Hex("FFD34A"));
        Chest.Open();
        // One before the first, because OnContinueClicked counts up before it reads. With two
        // buildings the opening shows index 0, the first press index 1, and the second press
        // reaches 2 and closes. An empty list closes at once.
        _shown = -1;
        OnContinueClicked();
    }

    protected override void Release() => Rays.StopAnimation();

    /// <summary>The next, or the end.</summary>
    private void OnContinueClicked()
    {
        // Also holds for the call from OnPopupOpen: IsOpen must be true by then, or no building is
        // filled in.
        if (!IsOpen) return;
        if (++_shown >= Request.UnlockedBuildings.Count)
        {
            ClosePopup();
            return;
        }

        var building = Request.UnlockedBuildings[_shown];
        BuildingImage.Sprite = Sprites.Get($"building/{building.BaseKey}");
        NameText.LocalizedString = building.LocalizedName;
        // From the start, as a quick press can come while the last treasure is still rising.
        _rising.PlayFromStart();
        Confetti.Play();
        AudioManager.PlayClip(Clip.TreasureChestBurstOpen2);
    }

    /// <summary>On the shelf are also those that he can open today. Straight to the treasure's own chest goes only who has its key.</summary>
    private void OnGoToChestsClicked()
    {
        if (!IsOpen) return;
        PopupManager.RequestInActiveSequence(new ShopPopupRequest(ContentTab.Chests));
        // The pattern fails on null too, so without a Diamond chest the shop alone is requested.
        if (Game.ChestManager.GetChest(ChestType.Diamond) is { CanAfford: true } chest) PopupManager.RequestInActiveSequence(new ChestContentsPopupRequest(chest));
        ClosePopup();
    }
}
