/*
 * Sends one like at a time to the park of the current user. A click blocks the button, and either
 * callback of UserAddedLike frees it through Answer.
 */
namespace Brambleholt.Ui;

/// <summary>Gives a park a heart. It rests until the heart has arrived.</summary>
public sealed class HUDLikeButton : Component
{
    private string _userId = "";
    private LikeRegistrar? _likeRegistrar;
    private Action? _onLikeAdded;
    /// <summary>
    /// UpdateUser leaves it as it is, so at a new park the button still rests until the last
    /// request is answered.
    /// </summary>
    private bool _waitingForResponse;

    public required OMBButton Button { get; init; }

    public void UpdateUser(string userId, LikeRegistrar likeRegistrar, Action onLikeAdded)
    {
        (_userId, _likeRegistrar, _onLikeAdded) = (userId, likeRegistrar, onLikeAdded);
        UpdateState();
    }

    public void OnButtonClicked()
    {
        if (_waitingForResponse) return;
        _waitingForResponse = true;
        UpdateState();
        // Copied, because UpdateUser may replace the field before the answer comes.
        var userId = _userId;
        _likeRegistrar!.UserAddedLike(
            userId,
            () =>
            {
                // Comes before the check below, so an answer for a park already left still frees
                // the button.
                Answer();
                // He may have gone on to another park meanwhile, or home.
                if (userId != _userId || !Node.ActiveInTree) return;
                AudioManager.PlayClip(Clip.Heart);
                _onLikeAdded?.Invoke();
            },
            Answer);
    }

    private void Answer()
    {
        _waitingForResponse = false;
        UpdateState();
    }

    private void UpdateState() => Button.Interactable = !_waitingForResponse;
}
