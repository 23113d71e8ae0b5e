/*
 * Wraps a GiftBox in a button and adds the reward that takes its place. The owner calls Initialize
 * with the reward, a callback and an index, then drives the view through SetState. That method
 * refreshes which nodes are visible and starts the animation that belongs to the new state. A
 * click changes nothing here: it only reports the index to the owner.
 */
namespace Brambleholt.Ui;

/// <summary>
/// One of several boxes among which the player chooses. Its owner says what it does; those that weren't chosen show what they
/// held.
/// </summary>
public sealed class GiftBoxView : Component
{
    public enum State
    {
        None = 0,
        Hidden = 1,
        Drop = 2,
        Open = 3,
        MoveUp = 4,
        ShowReward = 5,
        HideReward = 6,
    }

    /// <summary>
    /// Overshoots to 1.12 at 0.6 of the time, then settles at full size.
    /// </summary>
    private static readonly Curve Pop = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.6f, 1.12f), new CurveKey(1f, 1f));

    private Action<int>? _onClicked;
    private int _index;

    public required OMBButton Button { get; init; }

    public required GiftBox Box { get; init; }

    public required Engine.Animation.Particles OpeningParticles { get; init; }

    public required CurrencyView RewardCurrencyView { get; init; }

    public required OMBText RewardNameText { get; init; }

    public required Node RewardNode { get; init; }

    public required Tweener RewardsTweener { get; init; }

    public required Tweener MoveUpTweener { get; init; }

    public State CurrentState { get; private set; }

    /// <summary>
    /// Keeps the reward node hidden in both reward states. Setting it redraws nothing; it is read
    /// at the next change of state, and Initialize clears it.
    /// </summary>
    public bool IsChosen { get; set; }

    public Reward? Reward { get; private set; }

    public static GiftBoxView Build()
    {
        var box = GiftBox.Build();
        var currency = new CurrencyView { Icon = Kit.Icon(), AmountText = Kit.Text(FontSize.Size40, TextStyleType.GoldSh, minSize: FontSize.Size22) };
        var name = Kit.Text(FontSize.Size22, TextStyleType.GoldSh, minSize: FontSize.Size18);
        var reward = new Node("Reward", currency)
        {
            new Node("Glow", Kit.Icon("ui/glow")).Sized(220f, 220f).At(TextAnchor.MiddleCenter, 0f, 20f),
            new Node("Icon", currency.Icon).Sized(110f, 110f).At(TextAnchor.MiddleCenter, 0f, 30f),
            new Node("Amount", currency.AmountText).AlongBottom(48f, 28f),
            new Node("Name", name).AlongBottom(30f),
        }.Filling();
        var button = new OMBButton { ButtonImage = new Picture { Color = Color.Clear } };
        var node = new Node("GiftBox", button.ButtonImage, button) { box.Node.At(TextAnchor.LowerCenter), reward }.Sized(220f, 220f);
        // MoveUpTweener moves the box's outer node, while the drop moves the body inside it. The
        // two offsets add up, so a raised box can still hop and open.
        var view = new GiftBoxView
        {
            Button = button,
            Box = box,
            OpeningParticles = Kit.Particles("Sparks", UiParticleLooks.Sparks),
            RewardCurrencyView = currency,
            RewardNameText = name,
            RewardNode = reward,
            RewardsTweener = Kit.PopIn(reward, 0.3f, Pop),
            MoveUpTweener = new Tweener { Tracks = [new AnchoredPositionYTweenerTrack { Component = box.Node.RequireBox(), From = 0f, To = 46f, Duration = 0.3f }] },
        };
        node.Add(view);
        node.Add(view.RewardsTweener);
        node.Add(view.MoveUpTweener);
        node.Add(view.OpeningParticles.Node.At(TextAnchor.MiddleCenter));
        button.Clicked += view.OnClicked;
        return view;
    }

    public void Initialize(GiftBoxType giftBoxType, Action<int> onClicked, int index, Reward reward)
    {
        (_onClicked, _index, Reward) = (onClicked, index, reward);
        IsChosen = false;
        // Starting from None makes the next SetState count as a change, even if it asks for the
        // state that the view had before. None shows the closed box without its reward.
        CurrentState = State.None;
        Box.Initialize(giftBoxType);
        // Nothing else lowers a box that MoveUp has raised.
        MoveUpTweener.StopAndReset(resetToEnd: false);
        UpdateVisuals();
    }

    public void SetInteractable(bool interactable) => Button.Interactable = interactable;

    public void Wobble() => Box.Wobble();

    public void SetState(State state)
    {
        // Asking for the current state again does nothing. To replay an animation, go through
        // another state first, such as Hidden before Drop.
        if (state == CurrentState) return;
        // Read before CurrentState is overwritten, because HideReward depends on where the view
        // came from.
        var wasHidden = CurrentState == State.Hidden;
        // Showing and hiding the reward use the same tweener, so a run still under way is stopped
        // before the state changes.
        RewardsTweener.StopIfPlaying();
        CurrentState = state;
        // Nodes are switched on or off before the animations below start on them.
        UpdateVisuals();
        switch (state)
        {
            case State.Drop:
                Box.Drop();
                break;
            case State.Open:
                Box.Open();
                break;
            case State.MoveUp:
                MoveUpTweener.PlayFromStart();
                OpeningParticles.Play();
                break;
            case State.ShowReward:
                RewardsTweener.PlayFromStart();
                break;
            case State.HideReward when !wasHidden:
                RewardsTweener.PlayReverseFromEnd();
                break;
        }
    }

    private void OnClicked() => _onClicked?.Invoke(_index);

    private void UpdateVisuals()
    {
        Box.Node.SetActive(CurrentState is not (State.Hidden or State.ShowReward or State.HideReward));
        // The "or" belongs to the pattern, so IsChosen holds back the reward in both states and
        // not just in the first.
        RewardNode.SetActive(!IsChosen && CurrentState is State.ShowReward or State.HideReward);
        // A missing reward, or one without currencies, leaves the icon, amount and name as they
        // were.
        if (Reward?.Currencies.Rewards is not { KeyCount: > 0 } currencies) return;
        // Only the first currency is shown, even if the reward holds several.
        RewardCurrencyView.Initialize(currencies[0]);
        RewardNameText.LocalizedString = currencies[0].ToCurrencyType().ToLocalization(currencies[0].Value).ToCapital();
    }
}
