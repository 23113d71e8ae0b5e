/*
 * Plays the arrival and opening of a gift box, then hands over to whoever sent it. OnPopupOpen
 * drops the box and starts AwaitTap, which waits for the landing and then either opens the box
 * itself or unlocks the tap and lets the box hop. OnOpenClicked replaces that routine with Open,
 * which ends in the custom reward window or goes straight on to collecting. Collecting and Settle
 * share _unpacked, so that only the first of them handles a request.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>A present has come: the moment before it is known what is in it.</summary>
public sealed class GiftBoxRewardPopup : Popup<GiftBoxRewardPopupRequest>
{
    /// <summary>As long as the box falls.</summary>
    private const float SecondsToLand = 0.7f;

    /// <summary>
    /// Both waits count from the start of the opening: confetti at 0.15 s, just after the lid lifts
    /// at 0.14 s, and the reward at 0.15 + 0.45 = 0.6 s, when the lid has almost faded.
    /// </summary>
    private const float SecondsToConfetti = 0.15f;
    private const float SecondsToReward = 0.45f;
    private const float SecondsBetweenHops = 1.6f;

    /// <summary>
    /// The last request that was dealt with. A new request differs from it, so the field needs no
    /// reset between openings.
    /// </summary>
    private GiftBoxRewardPopupRequest? _unpacked;
    /// <summary>
    /// Holds either AwaitTap or Open. The old one is stopped before the new one starts, so the two
    /// never run side by side.
    /// </summary>
    private Routine? _routine;

    public GiftBoxRewardPopup() : base(PopupShell.Stage("GiftBoxRewardPopup"))
    {
        CustomRewardNode = new Node("CustomReward", Kit.Panel("window"))
        {
            new Node("Header", CustomRewardHeaderText).AlongTop(56f, 28f, 30f, 30f),
            new Node("Glow", Kit.Icon("ui/glow")).Sized(240f, 240f).At(TextAnchor.MiddleCenter, 0f, 20f),
            new Node("Picture", CustomRewardImage).Sized(170f, 170f).At(TextAnchor.MiddleCenter, 0f, 20f),
            new Node("Text", CustomRewardText).AlongBottom(70f, 110f, 30f, 30f),
            CollectButton.Node.At(TextAnchor.LowerCenter, 0f, 26f),
        }.Sized(480f, 460f).At(TextAnchor.MiddleCenter);
        // The "Open" node fills the stage, so the player may tap anywhere and needn't hit the box.
        Shell.Content.With(
            // A window may be open behind it, with a button where the hint stands.
            new Node("Dark", new Picture { Color = Color.Hex("2A1608").WithAlpha(0.55f), Touchable = false }).Filling(),
            Rays.Node.At(TextAnchor.MiddleCenter, 0f, 10f),
            Box.Node.At(TextAnchor.MiddleCenter),
            new Node("Hint", HintText).Sized(600f, 60f).At(TextAnchor.MiddleCenter, 0f, -180f),
            Confetti.Node.At(TextAnchor.MiddleCenter, 0f, 30f),
            new Node("Open", new GraphicRaycastTarget(), OpenButton).Filling(),
            CustomRewardNode);
        OpenButton.Clicked += OnOpenClicked;
        CollectButton.Clicked += OnCollectButtonClicked;
    }

    public GiftBox Box { get; } = GiftBox.Build();

    public Button OpenButton { get; } = new();

    public Rays Rays { get; } = Kit.Rays(620f);

    public OMBText HintText { get; } = Kit.Text("tap_to_open", FontSize.Size40, TextStyleType.GoldSh, minSize: FontSize.Size22);

    public Engine.Animation.Particles Confetti { get; } = Kit.Particles("Confetti", UiParticleLooks.Confetti);

    public Node CustomRewardNode { get; }

    public OMBText CustomRewardHeaderText { get; } = Kit.Text("gold_pass", FontSize.Size40, TextStyleType.BordeauxSh, minSize: FontSize.Size22);

    public Picture CustomRewardImage { get; } = Kit.Icon("ui/sign/medal/gold");

    public OMBText CustomRewardText { get; } = Kit.Text("gold_pass_unlocked", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public OMBButton CollectButton { get; } = Kit.Button("Collect", ButtonStyleType.RectangleLargeRoundedGreen, "rewards.collect");

    public override string AnalyticsScreenName => "gift_box_reward";

    public override void OnBackButtonPressed()
    {
        // Back does what the visible step would do: collect, or open the box. While the box falls
        // or opens neither condition holds, and the press is ignored.
        if (CustomRewardNode.Active) OnCollectButtonClicked();
        else if (OpenButton.Interactable) OnOpenClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        // Release takes this request back, so the two calls have to stay paired.
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.GiftBoxRewardPopup);
        Box.Initialize(Request.GiftBoxType);
        Box.Node.SetActive(true);
        Rays.Toggle(false);
        HintText.Node.SetActive(false);
        CustomRewardNode.SetActive(false);
        // AwaitTap switches the button on once the box has landed.
        OpenButton.Interactable = false;
        Box.Drop();
        AudioManager.PlayClip(Clip.TreasureChestEnter);
        _routine?.Stop();
        _routine = Run(AwaitTap());
    }

    /// <summary>The lid may be on its way up while the window goes.</summary>
    protected override void Settle(GiftBoxRewardPopupRequest request)
    {
        // A collected request was already passed on. One that wasn't is marked here, and its
        // OnContinue runs only if the gift is owed, so closing early doesn't cost the player that
        // gift.
        if (request == _unpacked) return;
        _unpacked = request;
        if (request.IsOwed) request.OnContinue?.Invoke();
    }

    protected override void Release() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.GiftBoxRewardPopup);

    protected override void OnPopupClosed()
    {
        _routine?.Stop();
        Rays.StopAnimation();
        base.OnPopupClosed();
    }

    private IEnumerator AwaitTap()
    {
        // The drop's last track ends at 0.29 + 0.4 = 0.69 s, so the box is at rest before it can
        // be opened or hop.
        yield return Wait.Seconds(SecondsToLand);
        if (Request.OpenInstant)
        {
            // OpenInstant skips the tap but not the fall. The call stops this very routine and
            // puts Open in its place, so nothing may follow but the exit.
            OnOpenClicked();
            yield break;
        }

        OpenButton.Interactable = true;
        HintText.Node.SetActive(true);
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenHops);
            Box.Wobble();
        }
    }

    private void OnOpenClicked()
    {
        if (!IsOpen) return;
        // A second tap would otherwise start the opening over.
        OpenButton.Interactable = false;
        HintText.Node.SetActive(false);
        _routine?.Stop();
        _routine = Run(Open());
    }

    private IEnumerator Open()
    {
        Box.Open();
        AudioManager.PlayClip(Clip.OpenGiftBoxPling);
        yield return Wait.Seconds(SecondsToConfetti);
        Rays.Toggle(true);
        Confetti.Play();
        yield return Wait.Seconds(SecondsToReward);
        if (Request.CustomRewardType is not null) ShowCustomReward();
        else OnCollectButtonClicked();
    }

    private void ShowCustomReward()
    {
        // The reward window stands in the middle, where the box is. The popup now waits for the
        // collect button or Back.
        Box.Node.SetActive(false);
        CustomRewardNode.SetActive(true);
    }

    /// <summary>Whoever sent the box shows what was in it, once.</summary>
    private void OnCollectButtonClicked()
    {
        if (!IsOpen || _unpacked == Request) return;
        // Marked before the callback runs, so a call that comes back here or to Settle from within
        // it can't hand out the gift twice.
        _unpacked = Request;
        Request.OnContinue?.Invoke();
        ClosePopup();
    }
}
