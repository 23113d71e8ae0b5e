namespace Brambleholt.Popups;

/// <summary>What a gift box may show by itself, instead of leaving that to whoever sent it.</summary>
public enum CustomRewardType
{
    GoldPass = 0,
}

/// <summary>
/// A wrapped box drops in and is opened. What was in it is shown by whoever sent the box: it hears when the lid is off, and the
/// window makes room.
/// </summary>
public sealed class GiftBoxRewardPopupRequest(GiftBoxType giftBoxType, Action? onContinue = null, bool enqueue = true) : PopupRequest(enqueue, dismissable: false)
{
    public GiftBoxType GiftBoxType => giftBoxType;

    /// <summary>Called once.</summary>
    public Action? OnContinue => onContinue;

    /// <summary>The box doesn't wait for a tap.</summary>
    public bool OpenInstant { get; init; }

    /// <summary>What is in it isn't the player's before he has seen it: a box that something closes is opened then.</summary>
    public bool IsOwed { get; init; }

    /// <summary>Where it is known beforehand.</summary>
    public ReceiveRewardPopupRequest? Content { get; private init; }

    /// <summary>Shown in the box's own window, until the player has collected it.</summary>
    public CustomRewardType? CustomRewardType { get; init; }

    /// <summary>The usual: a box, and then the reward that was in it.</summary>
    /// <param name="openInstant">The player has tapped to open it already.</param>
    public static GiftBoxRewardPopupRequest For(
        PopupManager popupManager,
        GiftBoxType giftBoxType,
        ReceiveRewardPopupRequest reward,
        bool enqueue = true,
        bool openInstant = false) =>
        new(giftBoxType, () => popupManager.RequestInActiveSequence(reward), enqueue) { OpenInstant = openInstant, IsOwed = reward.DistributeRewards, Content = reward };
}
