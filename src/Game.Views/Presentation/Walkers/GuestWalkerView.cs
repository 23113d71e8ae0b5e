/*
 * Turns a guest's events into signs above his head, rising faces, sounds and short texts. OnCreate
 * subscribes and OnDestroy takes the same handlers off again; in between the node may be disabled
 * and enabled many times, and OnEnable reads the guest's state afresh. Tapping the trouble sign
 * doesn't open his card here: it goes out through onToggleGuestInformation, and the card follows
 * when InformationToggledEvent calls UpdateInformation.
 */
using System.Collections;
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>What a guest has to say, beside his picture: his troubles, a face when his mood changes, and himself when he is tapped.</summary>
public sealed class GuestWalkerView(
    GuestWalker guest,
    GridTileIconManager iconManager,
    PlingManager plingManager,
    Node plingParent,
    IslandCameraOperator cameraOperator,
    Action<GuestWalker> onToggleGuestInformation) : Component
{
    private const double SecondsBeforeThanks = 0.5;

    /// <summary>The camera's way from the building to him.</summary>
    private const float SecondsToHim = 0.6f;

    private static readonly Vector3 AboveHead = new(0f, 58f, 0f);

    /// <summary>Signs hang into buildings; people are too small for that.</summary>
    private static readonly Vector2 SignOffset = new(0f, 26f);

    private readonly RisingFace _face = new(AboveHead);
    /// <summary>
    /// Made at the first problem and kept, so that showing further ones doesn't create a new
    /// delegate each time.
    /// </summary>
    private Action? _tellAboutHim;

    /// <summary>
    /// Childhood is asked first, so boys and girls share one sound; among the grown, whoever isn't
    /// Female gets the low one.
    /// </summary>
    private Clip Cheer => RoadAgentAssetCollection.IsChild(guest.WalkerProperties.BaseKey) ? Clip.GuestCheerChild
        : guest.WalkerProperties.Gender == WalkerGender.Female ? Clip.GuestCheerHigh : Clip.GuestCheerLow;

    /// <summary>Whoever goes home has no more to say.</summary>
    public void Leave() => iconManager.RemoveIcon(GridTileIconType.GuestWalkerEmotion);

    protected override void OnCreate()
    {
        Node.Add(_face.Node);
        iconManager.Prepare(GridTileIconType.GuestWalkerEmotion);
        guest.InformationToggleRequestedEvent += onToggleGuestInformation;
        guest.InformationToggledEvent += UpdateInformation;
        guest.VisitorQuestChangedEvent += UpdateVisitorQuest;
        guest.VisitorQuestAnsweredEvent += OnVisitorQuestAnswered;
        guest.BalloonChangedEvent += UpdateBalloon;
        guest.EmotionChangedEvent += OnEmotionChanged;
        guest.EmotionHighlightedEvent += ShowFace;
        guest.HelpGivenEvent += OnHelpGiven;
    }

    /// <summary>He has come, perhaps not for the first time.</summary>
    protected override void OnEnable()
    {
        // Catches up with what happened while the node was inactive, since OnEmotionChanged
        // ignores changes during that time.
        UpdateEmotion();
        UpdateVisitorQuest();
        UpdateBalloon();
    }

    /// <summary>
    /// A face that was still rising is put to sleep, so it isn't left over when he is enabled
    /// again.
    /// </summary>
    protected override void OnDisable() => _face.Hide();

    protected override void OnDestroy()
    {
        // Every handler added in OnCreate needs its counterpart here; one left out would let the
        // guest go on calling a destroyed view.
        guest.InformationToggleRequestedEvent -= onToggleGuestInformation;
        guest.InformationToggledEvent -= UpdateInformation;
        guest.VisitorQuestChangedEvent -= UpdateVisitorQuest;
        guest.VisitorQuestAnsweredEvent -= OnVisitorQuestAnswered;
        guest.BalloonChangedEvent -= UpdateBalloon;
        guest.EmotionChangedEvent -= OnEmotionChanged;
        guest.EmotionHighlightedEvent -= ShowFace;
        guest.HelpGivenEvent -= OnHelpGiven;
    }

    private void UpdateInformation()
    {
        iconManager.HandleIcon<GuestWalkerInfoGridTileIcon>(
            GridTileIconType.GuestWalkerInfo, guest.InformationActive, icon => icon.Initialize(guest), GamePlayMode.Normal | GamePlayMode.Visiting);
        // InformationActive already holds the new state, so the click sounds when the card opens
        // and not when it closes.
        if (guest.InformationActive) AudioManager.PlayClip(Clip.Click);
        Node.Get<OverlayLink>()?.UpdateOverlayPosition();
    }

    /// <summary>
    /// The sign is wanted for a quest that waits to be started: with no quest, or one already
    /// active, the pattern is false.
    /// </summary>
    private void UpdateVisitorQuest() => iconManager.HandleIcon<ButtonGridTileIcon>(
        GridTileIconType.VisitorQuestAvailable, guest.VisitorQuest is { IsActive: false },
        icon => icon.Initialize(guest.StartVisitorQuest), GamePlayMode.Normal | GamePlayMode.VisitorQuestMode, SignOffset);

    private void UpdateBalloon()
    {
        if (guest.Balloon is { } balloon) iconManager.SetIcon<WalkerBalloonGridTileIcon>(GridTileIconType.WalkerBalloon, GamePlayMode.Normal).Initialize(balloon);
        else iconManager.RemoveIcon(GridTileIconType.WalkerBalloon);
    }

    private void OnVisitorQuestAnswered(bool isRight)
    {
        // From afar nobody would see him beam.
        if (isRight) cameraOperator.LookCloselyAt(new GridArea(new GridIndex(guest.Position), GridSize.One));
        else cameraOperator.ScrollTo(guest.Position);
        // The camera goes to him in any case, but the reaction needs a node that is active in the
        // tree to run on.
        if (Node.ActiveInTree) Run(React(isRight));
    }

    /// <summary>Who has found it beams and is off; who hasn't takes it kindly.</summary>
    private IEnumerator React(bool isRight)
    {
        // A face lasts 1.8 seconds. Without this wait a third of it would be over before the
        // camera has arrived.
        yield return Wait.Seconds(SecondsToHim);
        _face.Show(Sprites.Get(isRight ? "ui/sign/happy" : "ui/sign/question"));
        if (isRight)
        {
            Node.Get<RoadAgentView>()?.Cheer();
            SpawnedParticles.Play(ParkEffect.Confetti, Node.Parent!, Node.Position + AboveHead, SortingLayer.GridObjects);
        }

        AudioManager.PlayClip(isRight ? Cheer : Clip.GuestHm);
        plingManager.ShowPling(plingParent, Localization.Key(isRight ? "guest_found_it" : "guest_still_looking"), TextStyleType.BlackShSt, AboveHead);
    }

    private void UpdateEmotion()
    {
        // A good mood gets no lasting sign: an emotion that is no problem removes the balloon just
        // as none at all does, and shows itself through ShowFace alone.
        if (guest.CurrentEmotion is { IsProblem: true } emotion) ShowProblem(emotion);
        else iconManager.RemoveIcon(GridTileIconType.GuestWalkerEmotion);
    }

    private void ShowProblem(WalkerEmotion emotion) => iconManager
        .SetIcon<GuestWalkerEmotionGridTileIcon>(GridTileIconType.GuestWalkerEmotion, GamePlayMode.Normal)
        .Initialize(emotion, _tellAboutHim ??= TellAboutHim);

    private void TellAboutHim() => onToggleGuestInformation(guest);

    /// <summary>He says thank you, and goes.</summary>
    private void OnHelpGiven()
    {
        // Reads the emotion again, so the sign goes if his trouble is over and stays if another
        // problem is current.
        UpdateEmotion();
        AudioManager.PlayClip(Clip.CollectCurrency);
        plingManager.ShowPlingDelayed(plingParent, Localization.Key("on_my_way_thanks"), TextStyleType.BlackShSt, SecondsBeforeThanks, AboveHead);
        // For the guest whose card is open this call closes it, as the manager switches off its
        // active guest and stops when the same one is named. The check keeps a closed card from
        // being opened by the thanks.
        if (guest.InformationActive) onToggleGuestInformation(guest);
    }

    private void OnEmotionChanged()
    {
        // What he feels on the way to the park nobody sees yet.
        if (!Node.Active) return;
        UpdateEmotion();
        ShowFace();
        if (guest.IsForcedHappy) Node.Get<RoadAgentView>()?.Cheer();
    }

    private void ShowFace()
    {
        // Without an emotion, or without an asset for its type, nothing new rises and a face
        // already on its way goes on undisturbed.
        if (guest.CurrentEmotion is { } emotion && WalkerEmotionAssetCollection.GetAsset(emotion.EmotionType) is { } settings) _face.Show(settings.EmotionSprite);
    }
}
