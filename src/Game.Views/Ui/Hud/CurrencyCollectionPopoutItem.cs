/*
 * Shows one currency in a pooled pill that grows and fades in, waits, and goes again. One tweener
 * plays forwards to show and in reverse to hide, so both end in the same handler, and State tells
 * it which of the two has finished. Initialize starts the tween and the wait, and icons that set
 * out while the item is active restart that wait. Deinitialize takes back the subscription and the
 * following, and has to run before the next Initialize, or the handler would be attached twice.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>One currency that has slid in, waits for its icons, and slides out again.</summary>
public sealed class CurrencyCollectionPopoutItem : CurrencyBalanceView, IObjectPoolElement
{
    public static readonly Template<CurrencyCollectionPopoutItem> Template = new(() =>
    {
        var pill = new CurrencyPill("Item", "currency/Water", hasPlus: false);
        var fade = new Fade();
        var item = new CurrencyCollectionPopoutItem
        {
            Landing = pill.Landing,
            CurrencyLabel = pill.Amount,
            CurrencyIcon = pill.Icon,
            ShowTweener = new Tweener
            {
                Tracks =
                [
                    new TransformScaleTweenerTrack { Component = pill.Node, From = new Vector3(0.3f, 0.3f, 1f), To = Vector3.One, Duration = 0.25f },
                    new CanvasGroupAlphaTweenerTrack { Component = fade, From = 0f, To = 1f, Duration = 0.2f, Curve = Curve.Linear() },
                ],
            },
        };
        // It comes by itself, perhaps just where the player is about to touch the park.
        pill.Node.Get<Picture>()!.Touchable = false;
        pill.Node.Add(fade);
        pill.Node.Add(item.ShowTweener);
        pill.Node.Add(item);
        return item;
    });

    private Routine? _showPopoutRoutine;

    public enum PopoutState
    {
        Hidden = 0,
        TweeningIn = 1,
        Showing = 2,
        TweeningOut = 3,
    }

    public event Action<CurrencyCollectionPopoutItem>? PopoutHiddenEvent;

    public required Picture CurrencyIcon { get; init; }

    public required Tweener ShowTweener { get; init; }

    /// <summary>Seconds after the last icon.</summary>
    public float ActiveTime { get; init; } = 3f;

    public PopoutState State { get; private set; }

    /// <summary>
    /// TweeningOut is left out, so the popout doesn't offer a leaving item as a target.
    /// </summary>
    public bool IsActive => State is PopoutState.TweeningIn or PopoutState.Showing;

    protected override bool IsCounting => IsActive;

    public void Initialize(GameState gameState, Currency currency)
    {
        CurrencyType = currency.ToCurrencyType();
        CurrencyIcon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(currency);
        Node.Name = $"{currency.Name}PopoutItem";
        Follow(gameState, currency.Value);
        ShowTweener.FinishedPlaying += OnShowTweenerFinished;
        ShowTweener.PlayFromStart();
        State = PopoutState.TweeningIn;
        ResetWaitForHide();
    }

    public void Deinitialize()
    {
        ShowTweener.FinishedPlaying -= OnShowTweenerFinished;
        StopFollowing();
        State = PopoutState.Hidden;
    }

    public void ResetWaitForHide()
    {
        // Two waits must not run side by side, or the older would hide the item too early. With 3
        // seconds, a restart at second 2 moves the hiding from second 3 to second 5.
        _showPopoutRoutine?.Stop();
        _showPopoutRoutine = Run(WaitForHide());
    }

    public override void FlyingCurrencyStartedPlaying(FlyingCurrency flyingCurrency)
    {
        // A wait begun on the way out would later play the hiding once more from its end.
        if (IsActive) ResetWaitForHide();
        base.FlyingCurrencyStartedPlaying(flyingCurrency);
    }

    private IEnumerator WaitForHide()
    {
        yield return Wait.Seconds(ActiveTime);
        // The opening lasts 0.25 seconds, so it can still be playing here only if ActiveTime is
        // about that short.
        ShowTweener.StopIfPlaying();
        State = PopoutState.TweeningOut;
        ShowTweener.PlayReverseFromEnd();
    }

    private void OnShowTweenerFinished(Tweener tweener)
    {
        if (State == PopoutState.TweeningIn)
        {
            State = PopoutState.Showing;
            return;
        }

        State = PopoutState.Hidden;
        // The icon may still be jumping from the last arrival. It has to stop before the event,
        // because the popout's handler puts the item back into the pool.
        Landing.Jump.StopIfPlaying();
        PopoutHiddenEvent?.Invoke(this);
    }
}
