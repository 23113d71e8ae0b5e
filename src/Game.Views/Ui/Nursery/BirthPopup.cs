/*
 * Plays the reveal of a breeding attempt and then offers what can be done with its outcome.
 * OnPopupOpen puts the stage back to its beginning and starts Unveil, which hides the outcome
 * until the cloth flies and then calls ShowBirth or ShowFailure, depending on whether the request
 * has a baby. After that, changes of the slot lead through OnStateChanged to ShowBaby, which
 * brings texts, prices and buttons up to date. The flag _isRevealed keeps the back button and
 * these changes from cutting the reveal short.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>
/// A covered basket stands in the room. It stirs, and stirs again; then the cloth flies off. After a failure the mother sits beside
/// the empty basket, and the next attempt is likelier to succeed.
/// </summary>
public sealed class BirthPopup : Popup<BirthPopupRequest>
{
    private const float StageWidth = 660f;
    private const float StageHeight = 232f;

    /// <summary>
    /// Starts and ends at 0, so the basket stands upright after each stir. With a track that goes
    /// to 7, the swings reach 7 and then -5.6.
    /// </summary>
    private static readonly Curve Wobble = new(new CurveKey(0f, 0f, 0f, 12f), new CurveKey(0.25f, 1f), new CurveKey(0.6f, -0.8f), new CurveKey(1f, 0f));
    private static readonly Curve Tumble = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.55f, 1.18f), new CurveKey(0.8f, 0.95f), new CurveKey(1f, 1f));

    private readonly AnimalStage _stage = new();
    private readonly Node _basket = new("Basket", Kit.Icon("ui/family/basket"));
    private readonly Node _cloth = new("Cloth", Kit.Icon("ui/family/cloth"));
    private readonly Tweener _stir;
    private readonly Tweener _unveil;
    private readonly Tweener _tumble;
    private readonly Node _result;
    private readonly Node _buttons;
    private bool _isRevealed;
    /// <summary>
    /// The child last put on the stage, so that ShowBaby lets it tumble out only when it is another
    /// one.
    /// </summary>
    private Animal? _shown;

    public BirthPopup() : base(new PopupShell("BirthPopup", 760f, 0f, "birth_title"))
    {
        // The cloth is a child of the basket and so rocks along with it; its own tweener is needed
        // only for flying off.
        _basket.Sized(200f, 170f).At(TextAnchor.LowerCenter, 0f, 22f).Add(_cloth.Sized(206f, 103f).At(TextAnchor.MiddleCenter, 0f, 14f));
        _stir = new Tweener { Tracks = [new TransformRotationZTweenerTrack { Component = _basket, From = 0f, To = 7f, Duration = 0.55f, Curve = Wobble }] };
        _unveil = new Tweener
        {
            Tracks =
            [
                new AnchoredPositionYTweenerTrack { Component = _cloth.RequireBox(), From = 14f, To = 420f, Duration = 0.5f },
                new TransformRotationZTweenerTrack { Component = _cloth, From = 0f, To = 80f, Duration = 0.5f },
            ],
        };
        _tumble = Kit.PopIn(_stage.Animal, 0.55f, Tumble);
        _stage.Node.Add(_basket);
        _basket.Add(_stir);
        _cloth.Add(_unveil);
        _stage.Node.Add(_tumble);
        Dial.Node.LocalScale = new Vector3(0.75f, 0.75f, 1f);
        _stage.Node.Add(Dial.Node.At(TextAnchor.MiddleRight, 10f, 0f));
        _stage.Node.Add(Confetti.Node.At(TextAnchor.MiddleCenter, 0f, 60f));
        // The advisor speaks below: whoever types the name sees it.
        _result = Kit.Column("Result", 6f, NameRow.Node, new Node("Text", Text).Preferring(640f, 40f));
        _buttons = Kit.ButtonRow(
            SwapButton.Button.Node.Preferring(200f, 88f),
            LaterButton.Node.Preferring(180f, 66f),
            AdoptButton.Button.Node.Preferring(260f, 88f),
            AgainButton.Node.Preferring(240f, 72f));
        // The shell was made with a height of 0; this gives it the height that the stage, the
        // result and the buttons need.
        Shell.FitHeight(12f, _stage.Node.Fixed(StageWidth, StageHeight), _result, _buttons);
        Shell.CloseButton.Node.SetActive(false);
        SwapButton.Button.Clicked += OnSwapClicked;
        LaterButton.Clicked += OnCloseClicked;
        AdoptButton.Button.Clicked += OnAdoptClicked;
        AgainButton.Clicked += OnTryAgainClicked;
        // Needed before the popup first opens, because OnPopupOpen and ShowBaby take Shell.Purse
        // for granted.
        Shell.AddPurse();
    }

    /// <summary>Where the baby is.</summary>
    public Node Stage => _stage.Node;

    public ChanceDial Dial { get; } = new();

    public Engine.Animation.Particles Confetti { get; } = Kit.Particles("Confetti", UiParticleLooks.Confetti);

    public OMBText Text { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public AnimalNameRow NameRow { get; } = new(460f);

    public CurrencyButton SwapButton { get; } = PriceButton.Build("Swap", "change_gender");

    public OMBButton LaterButton { get; } = Kit.Button("Later", ButtonStyleType.RectangleRoundedBlue, "later", FontSize.Size22);

    public PricesButton AdoptButton { get; } = new("Adopt", "bring_home");

    public OMBButton AgainButton { get; } = Kit.Button("Again", ButtonStyleType.RectangleRoundedGreen, "try_again", FontSize.Size22);

    public override string AnalyticsScreenName => Request.Baby is null ? "breeding_attempt_failed" : "breeding_attempt_successful";

    private BreedingSlot Slot => Request.Slot;

    /// <summary>Says who it will be.</summary>
    public void OnSwapClicked()
    {
        // There is a baby here, since only ShowBaby makes the swap button visible. The text names
        // the gender that the child would get, not the one it has.
        var baby = Slot.Baby!;
        var effect = Localization.Format(
            Localization.Key("turn_x_into_y"), baby.LocalizedGivenName, GetChild(baby.Properties.Gender == AnimalGender.Female ? AnimalGender.Male : AnimalGender.Female));
        PopupManager.RequestInActiveSequence(GenericPopupRequest.ConfirmSpendingPopup("change_gender", effect, BreedingSlot.SwapGenderCost, Swap));
    }

    private void Swap()
    {
        // The player may confirm after this popup has closed; then nothing is swapped. The new
        // child appears through OnStateChanged, not from here.
        if (IsOpen) Slot.TrySwapGender();
    }

    /// <summary>
    /// Without a home for the baby this only shows a popup about the missing habitat. The trip to
    /// the island begins once TryAdopt succeeds.
    /// </summary>
    public void OnAdoptClicked() => BabyHome.Bring(Slot, Game);

    public void OnTryAgainClicked()
    {
        // Read before closing, so that nothing below relies on the request of a closed popup.
        var (pair, slot) = (Request.Process!, Slot);
        OnCloseClicked();
        // If the mother has no mate available now, the popup just closes. Otherwise the next
        // attempt begins with the same father.
        if (Game.BreedingOpportunities.Find(pair.Mother) is { Status: BreedingStatus.MateAvailable } opportunity)
            PopupManager.RequestInActiveSequence(new BreedingProcessPopupRequest(Game.BreedingOpportunities.Begin(opportunity, pair.Father), slot, opportunity.Mates));
    }

    public override void OnBackButtonPressed()
    {
        // Before the reveal the button is ignored, so the outcome can't be missed.
        if (_isRevealed) OnCloseClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        (_isRevealed, _shown) = (false, null);
        Slot.StateChangedEvent += OnStateChanged;
        _result.SetActive(false);
        _buttons.SetActive(false);
        _cloth.SetActive(true);
        // Back to the start, not the end: the cloth lies on the basket again and the basket is
        // upright, also when the popup was used before.
        foreach (var tweener in (ReadOnlySpan<Tweener>)[_stir, _unveil, _tumble]) tweener.StopAndReset(resetToEnd: false);
        _basket.SetActive(true);
        // ShowBirth moves the basket aside, so a further opening has to put it back in the middle.
        _basket.At(TextAnchor.LowerCenter, 0f, 22f);
        Dial.Node.SetActive(false);
        // A request without a baby must have a process, as the species then comes from the mother.
        // ShowFailure relies on it too.
        var species = Request.Baby?.SpeciesProperties ?? Request.Process!.Mother.SpeciesProperties;
        _stage.Show(Request.Baby?.Properties ?? species.Animals[0]);
        Shell.Title.LocalizedString = Localization.Key("birth_title");
        Shell.Purse!.Show(CurrencyType.Cash);
        Run(Unveil());
    }

    /// <summary>
    /// Counterpart of the subscription in OnPopupOpen.
    /// </summary>
    protected override void Release() => Slot.StateChangedEvent -= OnStateChanged;

    protected override void OnPopupClose(bool instant) => Slot.Welcome();

    protected override void OnPopupClosed()
    {
        _stage.Clear();
        base.OnPopupClosed();
    }

    private static ILocalizedString GetChild(AnimalGender gender) => Localization.Key(gender == AnimalGender.Female ? "girl" : "boy");

    private IEnumerator Unveil()
    {
        // The cloth flies after 0.7 + 2 * 1 = 2.7 seconds. The outcome shows 0.25 seconds later,
        // while the cloth is halfway through its flight of 0.5.
        yield return Wait.Seconds(0.7f);
        for (var stir = 0; stir < 2; stir++)
        {
            _stir.PlayFromStart();
            AudioManager.PlayClip(Clip.Basket);
            if (stir == 1) AudioManager.PlayClipWithLowerMusicVolume(Clip.HeldBreath, musicVolumeScale: 0f);
            yield return Wait.Seconds(1f);
        }

        _unveil.PlayFromStart();
        AudioManager.PlayClip(Clip.Woosh);
        yield return Wait.Seconds(0.25f);
        _isRevealed = true;
        _result.SetActive(true);
        _buttons.SetActive(true);
        if (Request.Baby is not null) ShowBirth();
        else ShowFailure();
    }

    private void ShowBirth()
    {
        // It has tumbled out; the basket stays behind it.
        _basket.At(TextAnchor.LowerCenter, -190f, 20f);
        // Comes first, because the picture that plays its special animation is the one ShowBaby
        // puts on the stage, and because the name row must be visible before its field gets the
        // focus.
        ShowBaby();
        _stage.Picture?.Player.Play("special");
        Confetti.Play();
        AudioManager.PlayVoice(Slot.Baby!.Properties);
        AudioManager.PlayClipWithLowerMusicVolume(Clip.Birth);
        NameRow.Field.Focus();
    }

    /// <summary>It is another child in the mirror, or paid for: that may happen after the player has bought what was missing.</summary>
    private void OnStateChanged()
    {
        // A change before the reveal needs no catching up, since ShowBaby reads the slot afresh
        // when its time comes. A slot without a baby leaves the display as it is.
        if (_isRevealed && Slot.Baby is not null) ShowBaby();
    }

    private void ShowBaby()
    {
        var baby = Slot.Baby!;
        // A payment leaves the same child, which then stays where it is while the texts and
        // buttons below are renewed.
        if (baby != _shown)
        {
            _stage.Show(baby);
            _tumble.PlayFromStart();
            _shown = baby;
        }

        Shell.Title.LocalizedString = baby.Properties.LocalizedFullName;
        Text.LocalizedString = Request.Mother is { } mother
            ? Localization.Format(Localization.Key("congratulations_0_gave_birth_to_a_lovely_baby_1"), mother.LocalizedGivenName)
            : GetChild(baby.Properties.Gender);
        NameRow.Node.SetActive(true);
        NameRow.Show(baby);
        SwapButton.Initialize(BreedingSlot.SwapGenderCost);
        SwapButton.Watch(Game.GameState);
        SwapButton.Button.Node.SetActive(Slot.CanSwapGender);
        Shell.Purse!.Show(Slot.CanSwapGender ? [CurrencyType.Cash, CurrencyType.GenderPotion] : [CurrencyType.Cash]);
        // Passed as a function, so that the button asks the slot for the current price after each
        // change of the balance.
        AdoptButton.Show(() => Slot.AdoptionPrice, Game.GameState);
        AdoptButton.Button.Node.SetActive(true);
        AgainButton.Node.SetActive(false);
    }

    private void ShowFailure()
    {
        var mother = Request.Process!.Mother;
        Shell.Title.LocalizedString = Localization.Key("birth_failed_title");
        // The chance of the failed attempt against that of the next, with the mother's bonus for
        // failures and within the option's limits. From 0.4 to 0.5 the text speaks of an increase;
        // if a limit holds both at 0.6, it says that the rate has reached its end.
        var (before, now) = (Request.Process.Chance, Request.Process.Option.ClampBreedingChance(mother.BreedingPartnerModule!.FailedBreedingAttemptsChanceBonus));
        var hope = Localization.Format(
            Localization.Key(now > before ? "0_breeding_success_rate_has_now_increased_to" : "0_breeding_success_rate_has_reached_its"),
            mother.LocalizedGivenName);
        Text.LocalizedString = Localization.Format("{0} {1}", hope, Localization.Percentage(now));
        Dial.Node.SetActive(true);
        // Runs from the old chance to the new one, so the player sees the gain.
        Dial.Show(now, from: before);
        AudioManager.PlayClip(Clip.NotYet);
        NameRow.Node.SetActive(false);
        SwapButton.Button.Node.SetActive(false);
        AdoptButton.Button.Node.SetActive(false);
        AgainButton.Node.SetActive(true);
    }
}
