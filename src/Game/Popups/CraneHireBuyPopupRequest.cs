namespace Brambleholt.Popups;

/// <summary>All cranes are at work: another can be hired for a day, or bought for good.</summary>
/// <param name="onSuccess">There is one more now.</param>
/// <param name="onCancel">The player doesn't want any.</param>
public sealed class CraneHireBuyPopupRequest(Action? onSuccess, Action? onCancel) : PopupRequest(enqueue: false)
{
    public Action? OnSuccess => onSuccess;

    public Action? OnCancel => onCancel;
}
