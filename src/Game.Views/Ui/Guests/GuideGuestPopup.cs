/*
 * Opening marks the guest as guided, listens to his events and hands Show to Ask, so that a tap on
 * a building reaches Show. Show either closes with thanks or types out a reason and leaves the
 * question open for the next tap. Release undoes all this through the guest kept in _guest.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Ui;

/// <summary>Somebody is hungry, or tired: the player shows him where to go, and hears why a place won't do.</summary>
public sealed class GuideGuestPopup : GuidePopup<GuideGuestPopupRequest>
{
    private readonly TypewriterText _typewriter = new();
    private GuestWalker? _guest;

    public GuideGuestPopup() : base("GuideGuestPopup", 150f, GamePlayMode.GuideGuestMode)
    {
        Shell.Content.Add(new Node("Words", Words, _typewriter).Sized(470f, 92f).At(TextAnchor.MiddleLeft, 142f));
        Shell.Content.InReadingOrder();
    }

    public OMBText Words { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);

    public override string AnalyticsScreenName => "guide_guest";

    protected override void OnPopupOpen(PopupRequest request)
    {
        _guest = Request.Guest;
        _guest.IsGuided = true;
        _guest.RemovedEvent += OnGuestLeft;
        _guest.EmotionChangedEvent += OnEmotionChanged;
        var settings = GetSettings(_guest);
        Wanted.Sprite = settings.EmotionSprite;
        Say(settings.Question);
        Ask(_guest, Show, Request.Places);
    }

    protected override void Release()
    {
        // The field is emptied before the rest is undone, so a second call finds nothing to do,
        // and a late tap makes Show return false.
        if (_guest is not { } guest) return;
        _guest = null;
        guest.IsGuided = false;
        guest.RemovedEvent -= OnGuestLeft;
        guest.EmotionChangedEvent -= OnEmotionChanged;
        StopAsking();
    }

    /// <summary>
    /// Needs a guest with a current emotion whose type has an asset, because neither is checked for
    /// null.
    /// </summary>
    private static WalkerEmotionSettings GetSettings(GuestWalker guest) => WalkerEmotionAssetCollection.GetAsset(guest.CurrentEmotion!.EmotionType)!;

    private bool Show(Building building)
    {
        if (_guest is not { } guest) return false;
        var answer = guest.Guide(building);
        if (answer == GuideAnswer.Thanks)
        {
            AudioManager.PlayClip(Clip.QuestComplete);
            OnCloseClicked();
            return true;
        }

        // Closed and unreachable places have texts of their own; any other refusal depends on what
        // the guest feels at that moment.
        Say(answer switch
        {
            GuideAnswer.Closed => "guide_guest_closed",
            GuideAnswer.Unreachable => "guide_guest_unreachable_target",
            _ => GetSettings(guest).Refusal,
        });
        return false;
    }

    private void Say(string key)
    {
        Words.LocalizedString = Localization.Key(key);
        _typewriter.Type();
        AudioManager.PlayClip(Clip.Speech);
    }

    private void OnGuestLeft(RoadAgent guest) => OnCloseClicked();

    /// <summary>He has changed his mind: that is worth a look.</summary>
    private void OnEmotionChanged()
    {
        // Release empties _guest, so his position is read before the popup is asked to close.
        Game.IslandsManager.CurrentIsland?.CameraOperator.ScrollTo(_guest!.Position);
        OnCloseClicked();
    }
}
