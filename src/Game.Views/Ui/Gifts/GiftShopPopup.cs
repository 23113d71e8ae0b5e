/*
 * Shows a round of the gift shop, whose rules and state live in GiftShopManager. Clicks only call
 * the manager; its StateChangedEvent leads to OnStateChanged, which stops the running routines,
 * sets buttons and hint, and starts the scene for the new state. A round goes from dropping the
 * boxes to opening the chosen one, perhaps a second choice, and then the rewards of the rest.
 * Boxes, places and the manager's rewards share one index. Release ends the subscription and the
 * routines when the popup goes.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>Six boxes tumble onto the counter. One is chosen, rises, trembles and bursts; then the others show what they held.</summary>
public sealed class GiftShopPopup : Popup<GiftShopPopupRequest>
{
    /// <summary>Above the middle, clear of the box that it came from.</summary>
    private const float PrizeRise = 162f;

    private const float BoxWidth = 196f;
    private const float CounterHeight = 196f;

    /// <summary>
    /// Each place holds the box of the same index. Scenes scale the place to stress or squeeze a
    /// box, which leaves the scales inside the box to its own animations.
    /// </summary>
    private readonly Node[] _places = new Node[GiftShopManager.RewardAmount];
    private readonly GiftBoxView[] _boxes = new GiftBoxView[GiftShopManager.RewardAmount];
    /// <summary>
    /// The scene of the current state, or null if that state has none.
    /// </summary>
    private Routine? _scene;
    /// <summary>
    /// The endless hopping, kept apart from the scene because the two run at the same time.
    /// </summary>
    private Routine? _hopping;

    public GiftShopPopup() : base(PopupShell.Page("GiftShopPopup", "gift_shop"))
    {
        var counter = new Node("Counter", new Picture { Touchable = false }, new UIGradient { TopColor = Color.Hex("D99A55"), BottomColor = Color.Hex("8A5228") })
        {
            new Node("Edge", new Picture { Color = Color.Hex("F3C98B"), Touchable = false }).AlongTop(10f),
        }.AlongBottom(CounterHeight);
        Shell.Content.With(Rays.Node.At(TextAnchor.MiddleCenter, 0f, 60f), counter);
        for (var i = 0; i < _boxes.Length; i++)
        {
            _boxes[i] = GiftBoxView.Build();
            // Places are spread evenly around the middle in steps of 196 + 8 = 204: with six boxes
            // the first stands at -2.5 * 204 = -510 and the last at 510. Every second one stands
            // 10 lower, at 160 instead of 170.
            _places[i] = new Node($"Place{i}") { _boxes[i].Node.At(TextAnchor.LowerCenter) }.Sized(BoxWidth, 220f)
                .At(TextAnchor.LowerCenter, (i - 0.5f * (_boxes.Length - 1)) * (BoxWidth + 8f), CounterHeight - 26f - 10f * (i % 2));
            // Scaling from the bottom edge lets a squeezed place shrink down onto the counter
            // instead of around its middle.
            _places[i].RequireBox().Pivot = new Vector2(0.5f, 0f);
            // Multiplies with the place's scale: a chosen box ends up at 1.12 * 0.86, about 0.96.
            _boxes[i].Node.LocalScale = new Vector3(0.86f, 0.86f, 1f);
            Shell.Content.Add(_places[i]);
        }

        Prize = new Node("Prize", PrizeView)
        {
            new Node("Icon", PrizeView.Icon).Sized(190f, 190f).At(TextAnchor.MiddleCenter, 0f, 24f),
            new Node("Amount", PrizeView.AmountText).AlongBottom(64f),
        }.Sized(320f, 270f).At(TextAnchor.MiddleCenter, 0f, PrizeRise);
        PrizeTweener = new Tweener
        {
            Tracks =
            [
                new TransformScaleTweenerTrack
                {
                    Component = Prize,
                    From = Vector3.Zero,
                    To = Vector3.One,
                    Duration = 0.4f,
                    Curve = new Curve(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.6f, 1.15f), new CurveKey(1f, 1f)),
                },
            ],
        };
        Prize.Add(PrizeTweener);
        Shell.Content.With(
            Sparks.Node.At(TextAnchor.MiddleCenter, 0f, PrizeRise),
            Prize,
            new Node("Hint", HintText).AlongTop(64f, 6f, 60f, 60f),
            Kit.ButtonRow(StartButton.Button.Node, SecondButton.Node, CollectButton.Node.Preferring(250f, 72f)).AlongBottom(90f, 34f));
        StartButton.Button.Clicked += () => Manager.StartRound();
        CollectButton.Clicked += OnCollectClicked;
        SecondButton.Clicked += () => Manager.WatchFilmForSecondGift();
        Shell.AddPurseToPage();
    }

    public Rays Rays { get; } = Kit.Rays(900f);

    public Engine.Animation.Particles Sparks { get; } = Kit.Particles("Sparks", UiParticleLooks.Sparks);

    public Node Prize { get; }

    public CurrencyView PrizeView { get; } = new() { Icon = Kit.Icon(), AmountText = Kit.Text(FontSize.Size60, TextStyleType.GoldSh, minSize: FontSize.Size30) };

    public Tweener PrizeTweener { get; }

    public OMBText HintText { get; } = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault, minSize: FontSize.Size22);

    public Node FirstBox => _boxes[0].Node;

    /// <summary>Takes a ticket.</summary>
    public CurrencyButton StartButton { get; } = PriceButton.Build("Start", "open_gift");

    public OMBButton SecondButton { get; } = FilmButton.Build("Second", "bonus_gift");

    public OMBButton CollectButton { get; } = Kit.Button("Collect", ButtonStyleType.RectangleLargeRoundedGreen, "rewards.collect");

    public override string AnalyticsScreenName => "gift_shop_popup";

    private GiftShopManager Manager => Game.GiftShopManager;

    protected override void OnPopupOpen(PopupRequest request)
    {
        // The purse is there because the constructor called AddPurseToPage.
        Shell.Purse!.Show(CurrencyType.Gold, CurrencyType.Ticket);
        StartButton.Initialize(Manager.GiftCost.DiscountedCurrency, buttonStyleType: ButtonStyleType.RectangleRoundedGreen);
        StartButton.Watch(Game.GameState);
        Manager.StateChangedEvent += OnStateChanged;
        // An earlier opening may have left places enlarged or squeezed.
        for (var i = 0; i < _boxes.Length; i++) _places[i].LocalScale = Vector3.One;
        FillBoxes();
        foreach (var box in _boxes) box.SetState(GiftBoxView.State.Drop);
        // No event comes for a state that already holds, so the first update is made by hand. This
        // also picks up a round that is still under way.
        OnStateChanged();
    }

    protected override void Release()
    {
        // Unsubscribing comes before TryCompleteRound, so a change of state caused by that call
        // can't start a scene in a popup that is going away.
        Manager.StateChangedEvent -= OnStateChanged;
        _scene?.Stop();
        _hopping?.Stop();
        Manager.TryCompleteRound();
    }

    /// <summary>
    /// Needs a reward with at least one currency; further ones are not shown.
    /// </summary>
    private static Currency GetPrize(Reward reward) => reward.Currencies.Rewards[0];

    private void FillBoxes()
    {
        var rewards = Manager.CurrentRewards;
        // Boxes beyond the end of the reward list get an empty reward, so they can still be
        // dropped and shown closed.
        for (var i = 0; i < _boxes.Length; i++) _boxes[i].Initialize(GiftBoxType.YellowPurple, OnGiftboxClicked, i, i < rewards.Count ? rewards[i] : new Reward());
    }

    private void OnStateChanged()
    {
        var state = Manager.CurrentState;
        // The old scene has to stop first, or it would go on changing boxes and buttons after the
        // new state has set them.
        _scene?.Stop();
        _hopping?.Stop();
        var mayChoose = state is GiftShopManager.State.ChooseGift or GiftShopManager.State.ChooseSecondGift;
        // Prize, rays and the collect and second buttons start out hidden in every state.
        // OpenChosen brings them back when its scene gets that far.
        Prize.SetActive(false);
        Rays.Toggle(false);
        StartButton.Button.Node.SetActive(!Manager.IsRoundOpen);
        CollectButton.Node.SetActive(false);
        SecondButton.Node.SetActive(false);
        HintText.LocalizedString = state switch
        {
            GiftShopManager.State.ChooseGift => Localization.Key("choose_gift"),
            GiftShopManager.State.ChooseSecondGift => Localization.Key("choose_another_gift"),
            _ => Localization.Key("one_ticket_one_gift"),
        };
        HintText.Node.SetActive(mayChoose || state == GiftShopManager.State.PreStart);
        foreach (var box in _boxes) box.SetInteractable(mayChoose);
        // PreStart has no scene: the boxes just stand there, and Hop keeps them lively.
        _scene = state switch
        {
            GiftShopManager.State.ChooseGift => Run(DropBoxes()),
            GiftShopManager.State.ChooseSecondGift => Run(PutChosenAside()),
            GiftShopManager.State.GiftChosen or GiftShopManager.State.SecondGiftChosen => Run(OpenChosen()),
            GiftShopManager.State.ShowOtherRewards => Run(ShowOthers()),
            _ => null,
        };
        if (mayChoose || state == GiftShopManager.State.PreStart) _hopping = Run(Hop());
    }

    private void OnGiftboxClicked(int index)
    {
        if (IsOpen) Manager.ChooseGift(index);
    }

    private void OnCollectClicked()
    {
        if (IsOpen) Manager.CollectGift();
    }

    private IEnumerator DropBoxes()
    {
        // Fills in the current rewards and sets every view back to None, which also lowers a box
        // raised in the last round.
        FillBoxes();
        foreach (var box in _boxes)
        {
            box.SetInteractable(true);
            // All boxes vanish at once, and the Drop below then counts as a new state for each.
            box.SetState(GiftBoxView.State.Hidden);
        }

        for (var i = 0; i < _boxes.Length; i++)
        {
            _places[i].LocalScale = Vector3.One;
            _boxes[i].SetState(GiftBoxView.State.Drop);
            // With six boxes the last wait ends after 6 * 0.09 = 0.54 s. The sounds begin then and
            // follow at the same spacing.
            yield return Wait.Seconds(0.09f);
        }

        // They land as they fell.
        for (var i = 0; i < _boxes.Length; i++)
        {
            AudioManager.PlayClip(Clip.BoxOnWood);
            yield return Wait.Seconds(0.09f);
        }
    }

    /// <summary>Now and then one hops, as if it wanted to be taken.</summary>
    private IEnumerator Hop()
    {
        while (true)
        {
            yield return Wait.Seconds(Rng.Range(0.7f, 1.6f));
            var index = Rng.Range(0, _boxes.Length);
            // Chosen boxes are left out, as they are open or hidden. One that is still falling
            // ignores the call by itself.
            if (!Manager.ChosenGifts.Contains(index)) _boxes[index].Wobble();
        }
    }

    private IEnumerator OpenChosen()
    {
        // The latest choice stands last in the list, so the same scene serves the first and the
        // second gift.
        var chosen = Manager.ChosenGifts[^1];
        // The chosen place grows while the others are pressed down to 72 % of their height.
        for (var i = 0; i < _boxes.Length; i++) _places[i].LocalScale = i == chosen ? new Vector3(1.12f, 1.12f, 1f) : new Vector3(1f, 0.72f, 1f);
        var box = _boxes[chosen];
        box.SetState(GiftBoxView.State.MoveUp);
        // The rise takes 0.3 s, so the first tremble at 0.32 s finds the box at the top. The
        // second, at 0.64 s, restarts a tremble of 0.5 s before it has ended.
        for (var i = 0; i < 2; i++)
        {
            yield return Wait.Seconds(0.32f);
            box.Wobble();
        }

        yield return Wait.Seconds(0.34f);
        // Opens at 0.32 + 0.32 + 0.34 = 0.98 s. The prize follows at 1.18 s, when the lid is in
        // flight, and the buttons at 1.53 s.
        box.SetState(GiftBoxView.State.Open);
        yield return Wait.Seconds(0.2f);
        AudioManager.PlayClip(Clip.OpenGiftBoxPling);
        PrizeView.Initialize(GetPrize(Manager.CurrentRewards[chosen]));
        Prize.SetActive(true);
        PrizeTweener.PlayFromStart();
        Sparks.Play();
        Rays.Toggle(true);
        yield return Wait.Seconds(0.35f);
        // The buttons come last, so the player can't collect before the prize has been seen. The
        // second gift is offered only if the manager allows one.
        CollectButton.Node.SetActive(true);
        SecondButton.Node.SetActive(Manager.CanHaveSecondGift);
    }

    private IEnumerator PutChosenAside()
    {
        for (var i = 0; i < _boxes.Length; i++)
        {
            // Undoes the growing and squeezing from OpenChosen.
            _places[i].LocalScale = Vector3.One;
            if (!Manager.ChosenGifts.Contains(i)) continue;
            // OnStateChanged has just switched on every box for a second choice, so those already
            // taken are switched off again here.
            _boxes[i].SetInteractable(false);
            _boxes[i].SetState(GiftBoxView.State.Hidden);
        }

        // Nothing here waits, but the method has to be an iterator, as it is run as a scene and
        // also yielded from ShowOthers.
        yield break;
    }

    /// <summary>The best one last.</summary>
    private IEnumerator ShowOthers()
    {
        yield return PutChosenAside();
        var worth = Game.Properties.ChestManagerProperties.CurrencySorting;
        // A later place in the sorting list is shown earlier: for types at 0, 2 and 1 the order is
        // 2, 1, 0. A type that isn't listed gets -1 and comes at the very end. ToArray fixes the
        // choice and order before the first wait, and the check against the count keeps GetPrize
        // away from boxes without a reward.
        foreach (var index in Enumerable.Range(0, _boxes.Length).Where(index => !Manager.ChosenGifts.Contains(index) && index < Manager.CurrentRewards.Count)
            .OrderByDescending(index => worth.IndexOf(GetPrize(Manager.CurrentRewards[index]).ToCurrencyType())).ToArray())
        {
            _boxes[index].SetState(GiftBoxView.State.Open);
            yield return Wait.Seconds(0.28f);
            // The opening would take 0.64 s, but after 0.28 s the box gives way to its reward,
            // with the lid still flying. The next box starts right after.
            _boxes[index].SetState(GiftBoxView.State.ShowReward);
            AudioManager.PlayClip(Clip.Click);
        }
    }
}
