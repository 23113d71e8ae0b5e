/*
 * Shows the current wish of one place, either as a task with a bar and a way there, or, once
 * achieved, as a wiggling gift. Show binds the card to its place and Refresh draws it from there,
 * reading the goal anew each time. A click on the gift starts the Open coroutine, which pays,
 * plays the opening and then draws whatever wish has come next. While that runs, _isOpening keeps
 * outside refreshes and further clicks away.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>A letter with a wish: what it is, how far it has come, what it brings, and the way there. A wish that is done is a gift to open.</summary>
public sealed class WishCard : Component
{
    public const float Width = 292f;
    public const float Height = 388f;

    private const float GiftsWidth = 252f;
    private const float WordsHeight = 148f;

    private readonly Picture _picture = Kit.Icon();
    private readonly OMBText _text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly OMBText _voice = Kit.Text(FontSize.Size18, TextStyleType.BrownLightDefault);
    private readonly Node _gifts = Kit.Row("Gifts", 4f);
    private readonly ProgressBarWithText _progress = Kit.ProgressBar("Progress", "green", TextFormat.CurrentAndMax);
    private readonly OMBButton _go = Kit.Button("Go", ButtonStyleType.RectangleRoundedGreen, "goto");
    private readonly OMBButton _open = Kit.Button("Open", ButtonStyleType.RectangleRoundedGold, "open_wish");
    private readonly OpeningGift _gift = OpeningGift.Build();
    private readonly Node _words;
    private readonly Node _content;
    /// <summary>
    /// Bound to a goal only from the click on the gift until its opening has ended.
    /// </summary>
    private readonly CurrencyAnimationSource _source = new() { PositionType = CurrencyAnimPositionType.RawPosition };
    private readonly Tweener _appear;
    private readonly Tweener _wiggle;
    private WishPlace? _place;
    private Game? _game;
    private bool _isOpening;

    private WishCard(Node card)
    {
        _words = new Node("Words")
        {
            new Node("Text", _text).AlongTop(54f, 0f, 20f, 20f),
            new Node("Voice", _voice).AlongTop(48f, 58f, 20f, 20f),
            _gifts.AlongTop(40f, 108f, 14f, 14f),
        };
        _content = new Node("Wish")
        {
            new Node("Glow", Kit.Icon("ui/glow")).Sized(210f, 190f).At(TextAnchor.UpperCenter, 0f, 4f),
            new Node("Stamp", Kit.Icon("ui/letter/stamp")).Sized(58f, 66f).At(TextAnchor.UpperRight, -18f, -18f).AtReadingSide(),
            new Node("Picture", _picture).Sized(140f, 106f).At(TextAnchor.UpperCenter, 0f, -14f),
            _words.AlongTop(WordsHeight, 120f),
            _progress.Node.AlongBottom(30f, 84f, 24f, 24f),
            _go.Node.AlongBottom(62f, 12f, 40f, 40f),
            _open.Node.AlongBottom(74f, 12f, 24f, 24f),
        }.Filling();
        // The gift stands beside the content, not in it, so that the content can be hidden while
        // the gift opens.
        card.With(_content, _gift.Node);
        _gift.Node.Add(_source);
        _appear = Kit.PopIn(_content, 0.3f, OpeningGift.Spring, from: 0.6f);
        _wiggle = Kit.Punch(_gift.Node, size: 1.08f, duration: 0.9f);
        _wiggle.Loop = true;
        card.Add(_appear);
        card.Add(_wiggle);
        _go.Clicked += OnGoClicked;
        _open.Clicked += OnOpenClicked;
    }

    /// <summary>What a lesson points at; none while a gift waits.</summary>
    public Node? GoButton => _go.Node.ActiveInTree ? _go.Node : null;

    /// <inheritdoc cref="GoButton"/>
    public Node? OpenButton => _open.Node.ActiveInTree ? _open.Node : null;

    public static WishCard Build()
    {
        var node = new Node("Wish", Kit.Panel("letter")).Fixed(Width, Height);
        var card = new WishCard(node);
        node.Add(card);
        return card;
    }

    public void Show(WishPlace place, Game game)
    {
        (_place, _game) = (place, game);
        // An opening that was cut short does not get to clear this itself, and the card would then
        // refuse refreshes and clicks.
        _isOpening = false;
        Refresh();
    }

    /// <summary>Not while a gift is being opened: the next wish waits for that.</summary>
    public void RefreshUnlessOpening()
    {
        if (!_isOpening) Refresh();
    }

    private void Refresh()
    {
        // Empties the box of the last gift and puts its lid back before anything new is drawn.
        _gift.Shut();
        var goal = _place?.Wish?.Current;
        // A place without a wish, or a card without a place, hides the card altogether. Nothing
        // below is touched then, so old words may remain on the hidden card.
        Node.SetActive(goal is not null);
        if (goal is null) return;
        var hasGift = goal.State == QuestState.Achieved;
        // Open hides the content; this brings it back for the next wish.
        _content.SetActive(true);
        _picture.Sprite = QuestPictures.Get(goal, _game!.IslandsManager.CurrentIsland);
        _picture.Node.SetActive(!hasGift);
        _gift.Node.SetActive(hasGift);
        // Open moves the gift to the middle of the card, so it has to be put back up here.
        _gift.Node.At(TextAnchor.UpperCenter, 0f, -18f);
        // Its box is taller than any picture, and needs no bar below.
        _words.AlongTop(WordsHeight, hasGift ? 152f : 120f);
        _text.LocalizedString = goal.Description;
        // The voice must have been chosen for the place by the time a task is drawn. A gift gives
        // thanks instead and does not read it.
        _voice.LocalizedString = Localization.Key(hasGift ? "wish_thanks" : _place!.Voice!);
        _progress.SetProgress(goal.Progress, goal.TargetAmount);
        _progress.Node.SetActive(!hasGift);
        _go.Node.SetActive(!hasGift);
        _open.Node.SetActive(hasGift);
        // Refresh can change a card from gift to task, so the endless wiggle must be stopped as
        // well as started.
        if (hasGift) _wiggle.PlayFromStart();
        else _wiggle.StopAndReset(resetToEnd: false);
        foreach (var old in _gifts.Children.ToArray()) old.Destroy();
        foreach (var gift in RewardRow.BuildAll(goal.Reward, GiftsWidth)) _gifts.Add(gift);
    }

    private void OnGoClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        // The way closes whatever is open. A new level that waits behind this window comes after that, and is seen.
        var popups = _game!.PopupManager;
        popups.Hold();
        // The tutorial's method is handed over rather than called, so the wish decides whether to
        // use it.
        _place?.Wish?.ShowWay(_game.TutorialManager.TryTeach);
        popups.LetGo();
    }

    private void OnOpenClicked()
    {
        // A second click during the opening would pay and play again, and a goal that is not
        // achieved has nothing to give.
        if (_isOpening || _place?.Wish?.Current is not { State: QuestState.Achieved } goal) return;
        _source.Initialize(goal);
        // Set before the coroutine starts, because collecting can change the wishes, and a refresh
        // coming from that would shut the box before it had opened.
        _isOpening = true;
        Run(Open(goal));
    }

    private IEnumerator Open(WishGoal goal)
    {
        // Stopped first, as the wiggle and the swell of the opening both act on the gift's size.
        _wiggle.StopAndReset(resetToEnd: false);
        _content.SetActive(false);
        _gift.Node.At(TextAnchor.MiddleCenter, 0f, -50f);
        // Paid before anybody sees it: who leaves now has it all the same.
        goal.Collect();
        // Uses the goal kept from the click: after collecting, the place may already hold the next
        // wish, with another reward.
        yield return _gift.Open(goal.Reward, _game!.Properties);
        _source.Deinitialize();
        _isOpening = false;
        // Draws the place as it is now, including changes that were turned away during the
        // opening.
        Refresh();
        // Comes after the refresh, which makes the content active again; only then is there
        // something to pop in.
        _appear.PlayFromStart();
    }
}
