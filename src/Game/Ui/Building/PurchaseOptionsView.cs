/*
 * Shows a pair of buttons, one that starts timed work and one that pays to skip the wait. Build
 * wires each button once to a stored action, and Show swaps those actions along with the prices
 * and captions. The view can therefore be shown again for something else without clicks piling up.
 */
namespace Brambleholt.Ui;

/// <summary>The two ways to have something: for its price and some patience, or for gold at once.</summary>
public sealed class PurchaseOptionsView : Component
{
    private Action? _timedAction;
    private Action? _instantAction;

    public required CurrencyButton TimedButton { get; init; }

    public required OMBText TimedText { get; init; }

    public required CurrencyButton InstantButton { get; init; }

    public static PurchaseOptionsView Build()
    {
        var time = Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
        // The same text object goes into the button and into TimedText, which lets Show rewrite
        // the button's caption.
        var view = new PurchaseOptionsView
        {
            TimedButton = PriceButton.Build("Timed", time),
            TimedText = time,
            InstantButton = PriceButton.Build("Instant", "finish_now"),
        };
        Kit.ButtonRow(view.TimedButton.Button.Node, view.InstantButton.Button.Node).Add(view);
        // The field is read at the click, not now, so the latest Show decides what runs; before
        // the first Show a click does nothing.
        view.TimedButton.Button.Clicked += () => view._timedAction?.Invoke();
        view.InstantButton.Button.Clicked += () => view._instantAction?.Invoke();
        return view;
    }

    /// <summary>What takes no time has but one price.</summary>
    /// <param name="actionKey">What is done.</param>
    public void Show(string actionKey, Currency timedPrice, double seconds, Action timedAction, Currency instantPrice, Action instantAction)
    {
        (_timedAction, _instantAction) = (timedAction, instantAction);
        Node.SetActive(true);
        TimedButton.Initialize(timedPrice);
        TimedText.LocalizedString = seconds < 1.0
            ? Localization.Key(actionKey)
            : Localization.Format("{0}: {1}", Localization.Key(actionKey), Localization.TimeSpan(TimeSpan.FromSeconds(seconds), hidePartWhenZero: true));
        // Needs both a wait to skip and a price for it: 90 seconds at 5 gold shows the button,
        // while 0.5 seconds, or a price of 0, hides it.
        InstantButton.Button.Node.SetActive(seconds >= 1.0 && instantPrice.Value > 0);
        InstantButton.Initialize(instantPrice);
    }
}
