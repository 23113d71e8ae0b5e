/*
 * Plays the opening of a chest as a coroutine and then offers the buttons. Play drops and rattles
 * the chest, opens it, lets RevealAll lay out one card per prize, and ends in ShowButtons; a bonus
 * won by film goes through PlayBonus, which adds to the same row of cards. Taps do not touch the
 * routine: Hurry sets _isHurried, and the waits made by WaitOrHurry watch it. _rewards is set on
 * opening and cleared on collecting, which shuts off further clicks. Handing over the rewards is
 * left to Settle and does not depend on how far the animation got.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>
/// The moment: dusk falls, a chest drops in and rattles, and all that is in it leaps out. Every step ends by the clock, and a tap
/// hurries it along; what is in the chest is safe all the while.
/// </summary>
public sealed class ChestPopup : Popup<ChestPopupRequest>
{
    private const float ChestSize = 1.42f;
    private const float ChestFoot = 108f;
    private const float CardGap = 14f;
    private const float CardsRise = 122f;

    /// <summary>One a second. Whoever is told to tap has time for it.</summary>
    private const int MostRattles = 8;

    /// <summary>Out of which the things come, from the middle of the screen.</summary>
    private static readonly Vector2 Mouth = new(0f, -90f);

    private readonly List<ChestPrizeCard> _cards = [];
    private ChestRewards? _rewards;
    private Routine? _routine;
    /// <summary>
    /// Set by a tap and cleared before a step that may be cut short, so that one tap skips one step
    /// and not the whole show.
    /// </summary>
    private bool _isHurried;

    public ChestPopup() : base(PopupShell.Stage("ChestPopup"))
    {
        var touch = new Button { IsBackground = true };
        Buttons = Kit.ButtonRow(PictureButton.Node, BonusButton.Node, CollectButton.Node).AlongBottom(96f, 16f);
        Shell.Content.With(
            Background.Node,
            new Node("Touch", new GraphicRaycastTarget(), touch).Filling(),
            new Node("Title", TitleText).AlongTop(72f, 22f, 150f, 150f),
            Rays.Node.At(TextAnchor.MiddleCenter, 0f, CardsRise - 60f),
            Chest.Node.At(TextAnchor.LowerCenter, 0f, ChestFoot),
            new Node("Hint", HintText).AlongBottom(56f, 34f),
            Cards,
            Confetti.Node.At(TextAnchor.MiddleCenter, Mouth.X, Mouth.Y),
            Buttons);
        // Grows from its foot, wherever that stands.
        Chest.Node.RequireBox().Pivot = new Vector2(0.5f, 0f);
        touch.Clicked += Hurry;
        CollectButton.Clicked += OnCollectClicked;
        BonusButton.Clicked += OnBonusClicked;
        PictureButton.Clicked += OnPictureClicked;
    }

    public ScrollingBackground Background { get; } = ScrollingBackground.Build();

    public ChestView Chest { get; } = ChestView.Build(ChestSize);

    public Node Cards { get; } = new Node("Cards").Filling();

    public OMBText TitleText { get; } = Kit.Text(FontSize.Size50, TextStyleType.GoldSh, minSize: FontSize.Size30);

    public OMBText HintText { get; } = Kit.Text("tap_to_open", FontSize.Size40, TextStyleType.GoldSh, minSize: FontSize.Size22);

    public Rays Rays { get; } = Kit.Rays(900f);

    public Engine.Animation.Particles Confetti { get; } = Kit.Particles("Confetti", UiParticleLooks.Confetti);

    public OMBButton CollectButton { get; } = Kit.Button("Collect", ButtonStyleType.RectangleLargeRoundedGreen, "rewards.collect");

    /// <summary>One thing more, for a film of one's own park.</summary>
    public OMBButton BonusButton { get; } = FilmButton.Build("Bonus", "one_more_for_film");

    /// <summary>To be shown to friends.</summary>
    public OMBButton PictureButton { get; } = Kit.SignButton("Picture", ButtonStyleType.EditButton, "camera", 76f);

    /// <summary>There when all is out.</summary>
    public Node Buttons { get; }

    public override string AnalyticsScreenName => "chest";

    /// <summary>
    /// Back collects once the buttons are out. Before that, and while a film has them hidden, it
    /// counts as a tap and does not close the popup.
    /// </summary>
    public override void OnBackButtonPressed()
    {
        if (Buttons.Active) OnCollectClicked();
        else Hurry();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.ChestPopup);
        _rewards = Request.Rewards;
        // Comes before the prizes are listed below, so the cards are made from the rewards as they
        // stand after this call.
        Game.ChestManager.DropEventCurrencies(_rewards);
        // Cards of an earlier opening must go from both the screen and the list, since RevealAll
        // counts _cards when it works out places and sizes.
        foreach (var card in _cards) card.Node.Destroy();
        _cards.Clear();
        TitleText.LocalizedString = null;
        Background.SetStyle(ScrollingBackgroundStyle.Default, instant: true);
        Buttons.SetActive(false);
        PictureButton.Node.SetActive(Game.Properties.CanKeepChestPictures);
        HintText.Node.SetActive(false);
        Rays.Toggle(false);
        Chest.Initialize(_rewards.ChestType);
        // Two routines at once would share _cards and _isHurried, so a running one is stopped
        // first.
        _routine?.Stop();
        // A bonus already given is merged in and sorted with the rest. Otherwise it is left out
        // here and can still be won through BonusButton.
        _routine = Run(Play(ChestPrize.GetAll(_rewards.BonusRewardGiven ? _rewards.Reward + _rewards.BonusReward : _rewards.Reward, Game.Properties)));
    }

    /// <summary>
    /// Works from the request and not from _rewards, which Collect sets to null.
    /// </summary>
    protected override void Settle(ChestPopupRequest request) => Game.ChestManager.ConsumeRewards(request.Rewards);

    protected override void Release()
    {
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.ChestPopup);
        _routine?.Stop();
    }

    /// <summary>
    /// The callback may bring null instead of a file, and then no viewer opens.
    /// </summary>
    private static void OnPictureClicked() => Snapshot.Take(static file =>
    {
        if (file is not null) Snapshot.Viewer(file);
    });

    /// <summary>Whoever can't wait taps anywhere.</summary>
    private void Hurry() => _isHurried = true;

    private IEnumerator Play(IReadOnlyList<ChestPrize> prizes)
    {
        Chest.Drop();
        AudioManager.PlayClip(Clip.TreasureChestEnter);
        yield return Wait.Seconds(0.5f);
        HintText.Node.SetActive(true);
        // Forgets taps made while the chest was still falling, so they don't skip the rattling.
        _isHurried = false;
        // One round waits 0.35 + 0.65 seconds, so an untouched chest opens after eight. A tap in
        // the first wait leaves before the rattle, and one in the second ends that wait and fails
        // the loop's condition. The flag stays set until the loop is left.
        for (var rattles = 0; rattles < MostRattles && !_isHurried; rattles++)
        {
            yield return WaitOrHurry(0.35f);
            if (_isHurried) break;
            Chest.Rattle();
            AudioManager.PlayClip(Clip.TreasureChestIdleWiggle);
            yield return WaitOrHurry(0.65f);
        }

        HintText.Node.SetActive(false);
        AudioManager.PlayClip(Clip.TreasureChestOpenTap);
        // Prizes are sorted by rising rarity, so the first light is that of the commonest. An
        // empty list gets the common colour.
        Chest.Shine(GetLight(prizes.Count > 0 ? prizes[0].Rarity : Rarity.Common));
        yield return Wait.Seconds(0.22f);
        Chest.Open();
        AudioManager.PlayClip(Clip.TreasureChestBurstOpen);
        Confetti.Play();
        // _rewards is still set here, because collecting needs the buttons, which are hidden until
        // ShowButtons. The type is written in full because plain Chest means the view in this
        // class.
        TitleText.LocalizedString = Localization.Format(Localization.Key("x_rewards"), Brambleholt.Rewards.Chest.GetLocalizedName(_rewards!.ChestType));
        yield return Wait.Seconds(0.3f);
        yield return RevealAll(prizes);
        ShowButtons();
    }

    private IEnumerator RevealAll(IReadOnlyList<ChestPrize> prizes)
    {
        // Counts the cards already lying there and those to come, so new cards land at once in
        // their final places. With three cards out and one bonus, the three glide into a row of
        // four before the fourth appears.
        var count = _cards.Count + prizes.Count;
        for (var i = 0; i < _cards.Count; i++) _cards[i].Glide(GetPlace(i, count), GetSize(count));
        foreach (var prize in prizes)
        {
            Background.SetStyle(ScrollingBackground.GetStyle(prize.Rarity));
            Chest.Shine(GetLight(prize.Rarity));
            var card = ChestPrizeCard.Build(prize);
            // The celebration runs to its end first and leaves the card large in the middle. That
            // is why such a card glides to its place below while the others leap out of the chest.
            if (prize.Rarity >= Rarity.Legendary) yield return Celebrate(card);
            Cards.Add(card.Node);
            _cards.Add(card);
            var place = GetPlace(_cards.Count - 1, count);
            if (prize.Rarity >= Rarity.Legendary)
            {
                card.Glide(place, GetSize(count));
                Rays.Toggle(false);
            }
            else
            {
                Chest.Reveal();
                card.Leap(Mouth, place, GetSize(count));
                AudioManager.PlayClip(Clip.ShowReward);
                // Delayed by the length of the leap, so that it sounds as the card lands.
                AudioManager.PlayClip(Clip.TreasureChestItemDrop, volumeScale: 0.5f, delay: ChestPrizeCard.LeapSeconds);
            }

            // A tap from an earlier step must not swallow this pause. Unhurried, its 0.5 seconds
            // outlast the 0.42 of a leap, so a card has landed before the next one starts.
            _isHurried = false;
            yield return WaitOrHurry(0.5f);
        }
    }

    /// <summary>The music steps back, the chest turns and stands still for a heartbeat; then golden rays.</summary>
    private IEnumerator Celebrate(ChestPrizeCard card)
    {
        AudioManager.LowerMusicVolumeScale(2.5f);
        Chest.Spin();
        AudioManager.PlayClip(Clip.TreasureChestIdleWiggle);
        // As long as the chest's spin: 0.5 seconds of trembling and 0.5 of turning. This wait and
        // the short one after it ignore taps; only the last wait, with the card in view, can be
        // hurried.
        yield return Wait.Seconds(1f);
        yield return Wait.Seconds(0.15f);
        Rays.Toggle(true);
        Confetti.Play();
        AudioManager.PlayClip(Clip.TreasureChestBurstOpen2);
        if (card.Prize.Animal is { } animal) AudioManager.PlayVoice(animal);
        Cards.Add(card.Node);
        card.Leap(Mouth, new Vector2(0f, 40f), 1.75f);
        _isHurried = false;
        yield return WaitOrHurry(1.3f);
    }

    /// <summary>
    /// The deadline is fixed when the wait is made. If _isHurried is already set, the wait ends at
    /// once, so callers clear the flag first where an old tap should not count.
    /// </summary>
    private Wait WaitOrHurry(float seconds)
    {
        var end = Clock.Time + seconds;
        return Wait.Until(() => _isHurried || Clock.Time >= end);
    }

    /// <summary>
    /// Runs after the first reveal, after a bonus and after a film that brought nothing, and
    /// decides anew about the bonus button. It needs rewards not yet collected, a bonus that is
    /// neither given nor empty, and a film that is both offered and ready.
    /// </summary>
    private void ShowButtons()
    {
        var films = Game.VideoAds1Manager;
        BonusButton.Node.SetActive(
            _rewards is { BonusRewardGiven: false, BonusReward.IsEmpty: false }
                && films.IsOffered(VideoSource.BonusFreeChestReward)
                && films.CanShow(VideoSource.BonusFreeChestReward));
        Buttons.SetActive(true);
    }

    private void OnBonusClicked()
    {
        if (_rewards is not { } rewards) return;
        Buttons.SetActive(false);
        // The answer comes later, when the popup may have closed, hence IsOpen. The callback keeps
        // its own reference to the rewards, as the field may be null by then. The routine goes
        // into _routine so that Release can stop it.
        Game.ChestManager.GiveBonusRewardWithVideo(rewards, isGiven =>
        {
            if (isGiven && IsOpen) _routine = Run(PlayBonus(ChestPrize.GetAll(rewards.BonusReward, Game.Properties)));
            else ShowButtons();
        });
    }

    private IEnumerator PlayBonus(IReadOnlyList<ChestPrize> prizes)
    {
        yield return Wait.Seconds(0.3f);
        yield return RevealAll(prizes);
        ShowButtons();
    }

    private void OnCollectClicked()
    {
        if (_rewards is null) return;
        Collect();
        if (Request.IsFromShelf) PopupManager.RequestSinglePopup(new ShopPopupRequest(ContentTab.Chests));
    }

    /// <summary>Once, however often it is tapped.</summary>
    private void Collect()
    {
        // Cleared before closing: the collect and bonus handlers both return on null, so taps
        // during the closing do nothing.
        _rewards = null;
        ClosePopup();
        AudioManager.PlayClip(Clip.TreasureChestClose);
        AudioManager.PlayClip(Clip.QuestComplete, delay: 0.15f);
    }

    /// <summary>All cards fit side by side, on narrow screens smaller ones.</summary>
    private float GetSize(int count) => Math.Min(1f, (Shell.Content.RequireBox().Rect.Width - 40f) / (count * (ChestPrizeCard.Width + CardGap)));

    /// <summary>
    /// Centres the row on the middle of the screen. Three cards at full size stand at -186, 0 and
    /// 186.
    /// </summary>
    private Vector2 GetPlace(int index, int count) => new((index - (count - 1) * 0.5f) * (ChestPrizeCard.Width + CardGap) * GetSize(count), CardsRise);

    private static Color GetLight(Rarity rarity) => Color.Hex(rarity switch
    {
        Rarity.Legendary or Rarity.Mythical => "FFD34A",
        Rarity.Rare => "6FCBFF",
        _ => "B8F070",
    });
}
