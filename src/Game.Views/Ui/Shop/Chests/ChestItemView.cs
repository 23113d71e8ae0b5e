/*
 * Build creates the card for one chest, wires its buttons and adds the extras that don't change
 * later: the prize picture and the event bonus. What does change, namely glow, buttons, timer and
 * the picture's material, is set by UpdateVisuals when the card is enabled and when the manager
 * reports this chest's type. The face and both buttons lead to OnItemClicked, which decides by
 * chest type and not by the button that was tapped.
 */
namespace Brambleholt.Ui;

/// <summary>A chest on its shelf. A tap opens the free one, and tells of any other what may be in it.</summary>
public sealed class ChestItemView : Component
{
    private const float Width = 272f;
    private const float Height = 430f;

    private readonly Game _game;
    private readonly Chest _chest;

    /// <summary>
    /// Private, so that cards come from Build, which also creates the nodes around the component.
    /// </summary>
    private ChestItemView(Game game, Chest chest) => (_game, _chest) = (game, chest);

    public ChestType ChestType => _chest.ChestType;

    public required Picture Picture { get; init; }

    public required Node OpenNowObject { get; init; }

    /// <summary>For the free one, until it is there again.</summary>
    public required DateTimeTimerView Timer { get; init; }

    public required OMBButton OpenButton { get; init; }

    public required CurrencyButton PriceButton { get; init; }

    /// <summary>Whichever of the two opens it.</summary>
    public Box OpeningBox => (OpenButton.Node.Active ? OpenButton.Node : PriceButton.Button.Node).RequireBox();

    public static ChestItemView Build(Game game, Chest chest)
    {
        var name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        name.LocalizedString = chest.LocalizedTitle;
        var (touch, open, price) = (new Button(), Kit.Button("Open", ButtonStyleType.RectangleRoundedGreen, "open_now"), Ui.PriceButton.Build("Price"));
        var time = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var view = new ChestItemView(game, chest)
        {
            Picture = Kit.Icon($"chest/{chest.ChestType}"),
            OpenNowObject = new Node("Glow", Kit.Icon("ui/rays")).Sized(330f, 330f).At(TextAnchor.MiddleCenter, 0f, 34f),
            Timer = new DateTimeTimerView { TimerLabel = time },
            OpenButton = open,
            PriceButton = price,
        };
        // All three share one handler, so a tap beside the button does the same as a tap on it.
        touch.Clicked += view.OnItemClicked;
        open.Clicked += view.OnItemClicked;
        price.Button.Clicked += view.OnItemClicked;
        // A chest without a valid cost leaves the price button without a price.
        if (chest.Properties.Cost.IsValid) price.Initialize(chest.Properties.Cost, buttonStyleType: ButtonStyleType.RectangleRoundedBlue);
        price.Watch(game.GameState);
        // A tap on the price doesn't pay here; OnItemClicked requests the window with the chest's
        // contents.
        price.OnlyLeadsOn = true;
        // Types not named here, the free chest among them, get the common card.
        var card = chest.ChestType switch { ChestType.Diamond => "mythical", ChestType.Golden => "legendary", ChestType.Silver => "rare", _ => "common" };
        // The glow measures 330 and the card is 272 wide, so it lies in a clipping window 4 inside
        // the edges. Both buttons take the same place at the bottom, because UpdateVisuals doesn't
        // show them together.
        _ = new Node(chest.ChestType.ToString(), Kit.Panel($"card/{card}"), touch, view)
        {
            new Node("Window", new BoxClip()) { view.OpenNowObject }.Filling(4f, 4f, 4f, 4f),
            new Node("Chest", view.Picture).Sized(206f, 190f).At(TextAnchor.MiddleCenter, 0f, 34f),
            new Node("Name", name).AlongTop(54f, 18f, 12f, 12f),
            new Node("Time", view.Timer, time).AlongBottom(64f, 24f, 12f, 12f),
            open.Node.At(TextAnchor.LowerCenter, 0f, 22f),
            price.Button.Node.At(TextAnchor.LowerCenter, 0f, 22f),
        }.Fixed(Width, Height);
        // What may be the best in it.
        if (chest.Properties.AllRewards.FirstOrDefault(item => item.HighlightType == RewardHighlightType.GrandPrize && game.ChestCandidates.CanGive(item)) is { } prize)
        {
            // Reached only if some reward is marked as the grand prize and can still be given. The
            // first such reward supplies all the things that the picture shows.
            var picture = CyclePicture.Build(104f);
            view.Node.Add(picture.Node.At(TextAnchor.MiddleRight, -8f, -44f));
            picture.Show(game.ChestCandidates.GetThings(prize).Select(ChestContentsItemView.ToElement));
        }

        if (game.ChestCandidates.FindEventBonus(chest.Properties) is { } bonus)
        {
            // Added to the card itself and not to the clipping window, since it stands out 10
            // beyond the edge.
            view.Node.Add(
                EventBonusPill.Build(new Currency(bonus.CurrencyType, bonus.MinAmount)).At(TextAnchor.UpperLeft, -10f, 16f)
                    .AtReadingSide());
        }

        return view;
    }

    protected override void OnEnable()
    {
        // Changes are missed while the card is disabled, so enabling it also refreshes everything.
        _game.ChestManager.ChestOpenableChangedEvent += OnOpenableChanged;
        UpdateVisuals();
    }

    protected override void OnDisable() => _game.ChestManager.ChestOpenableChangedEvent -= OnOpenableChanged;

    private void OnOpenableChanged(ChestType type)
    {
        // The event is raised for a type, and the other cards on the shelf hear it too.
        if (type == _chest.ChestType) UpdateVisuals();
    }

    private void UpdateVisuals()
    {
        // Three cases follow. A free chest that is ready shows glow and open button; a free one
        // that isn't shows the timer and the locked material; a priced one shows its price, with
        // the glow added if it can be opened.
        var (isFree, canOpen) = (_chest.ChestType == ChestType.Free, _game.ChestManager.CanOpenChest(_chest.ChestType));
        OpenNowObject.SetActive(canOpen);
        OpenButton.Node.SetActive(isFree && canOpen);
        PriceButton.Button.Node.SetActive(!isFree);
        Timer.Node.SetActive(isFree && !canOpen);
        // Started only while the timer is visible, and again on each refresh, so that it takes up
        // a new refresh time.
        if (isFree && !canOpen) Timer.StartTimer(_game.ChestManager.FreeChestRefreshTime, useAntiCheatDateTime: true);
        Picture.ApplyMaterial(MaterialAssetCollection.GetAsset(isFree && !canOpen ? MaterialType.UITransparentLocked : MaterialType.UITransparent));
    }

    private void OnItemClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        // Whether the free chest can be opened is asked again at the tap, because its face stays
        // tappable while the timer runs. Such a tap is answered with the refusal sound.
        if (_chest.ChestType != ChestType.Free) _game.PopupManager.RequestInActiveSequence(new ChestContentsPopupRequest(_chest));
        else if (_game.ChestManager.CanOpenChest(ChestType.Free)) _game.ChestManager.TryOpenFreeChest();
        else AudioManager.PlayRefusal();
    }
}
