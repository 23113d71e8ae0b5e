/*
 * Draws one quest as a row that can be filled again and again. The owner builds it with a callback
 * for collecting, calls Show whenever something may have changed, and calls Forget when its window
 * closes. Show keeps the quest in a field, and the buttons, wired once in the constructor, read
 * that field when they are clicked. Paying is left to the callback; the row itself changes nothing
 * in the quest when it is collected.
 */
namespace Brambleholt.Ui;

/// <summary>A quest in a list: what it asks for and how far that is, what it brings, and the way there. One that is done waits to be collected.</summary>
public sealed class QuestRow : Component
{
    public const float Width = 904f;
    public const float Height = 82f;

    private readonly Picture _card = Kit.Panel("card/common");
    private readonly Picture _picture = Kit.Icon();
    private readonly OMBText _text = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly ProgressBarWithText _progress = Kit.ProgressBar("Progress", "green", TextFormat.CurrentAndMax);
    private readonly Node _rewards = Kit.Row("Rewards", 8f);
    private readonly OMBButton _go = Kit.Button("Go", ButtonStyleType.RectangleRoundedGreen, "goto");
    private readonly OMBButton _film = FilmButton.BuildSmall("Film");
    private readonly OMBButton _collect = Kit.Button("Collect", ButtonStyleType.RectangleRoundedGold, "rewards.collect");
    private readonly OMBText _hint = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);
    /// <summary>
    /// Brings its own text, whose words Show sets from the hint.
    /// </summary>
    private readonly OMBButton _level = Kit.Button(
        "Level",
        ButtonStyleType.RectangleRoundedBlue,
        new OMBText { Size = FontSize.Size22, MinSize = FontSize.Size18, Touchable = false });
    private readonly CurrencyAnimationSource _source = new() { PositionType = CurrencyAnimPositionType.RawPosition };
    private readonly Action<Quest> _onCollect;
    private Quest? _quest;
    private Action? _earnLevel;

    private QuestRow(Action<Quest> onCollect)
    {
        _onCollect = onCollect;
        _rewards.Add(_source);
        // Go, film, collect, hint and level all lie on the same spot at the right, so Show must
        // switch off whichever do not apply.
        _ = new Node("Quest", _card, this)
        {
            new Node("Picture", _picture).Sized(64f, 64f).At(TextAnchor.MiddleLeft, 16f),
            new Node("Text", _text).Sized(380f, 38f).At(TextAnchor.UpperLeft, 102f, -2f),
            _progress.Node.Sized(380f, 28f).At(TextAnchor.LowerLeft, 102f, 8f),
            _rewards.Sized(200f, 44f).At(TextAnchor.MiddleRight, -200f),
            _go.Node.Sized(170f, 60f).At(TextAnchor.MiddleRight, -16f),
            _film.Node.Sized(170f, 60f).At(TextAnchor.MiddleRight, -16f),
            _collect.Node.Sized(170f, 62f).At(TextAnchor.MiddleRight, -16f),
            new Node("Hint", _hint).Sized(170f, 60f).At(TextAnchor.MiddleRight, -16f),
            _level.Node.Sized(170f, 60f).At(TextAnchor.MiddleRight, -16f),
        }.InReadingOrder().Fixed(Width, Height);
        // Reads the field at the click, not now, so one handler serves every quest the row will
        // ever show and does nothing after Forget.
        _go.Clicked += () => _quest?.ShowWay();
        _film.Clicked += () => _quest?.WatchFilm();
        _collect.Clicked += OnCollectClicked;
        _level.Clicked += () => _earnLevel?.Invoke();
    }

    /// <param name="onCollect">Pays it: whoever gave the quest may have more to give.</param>
    public static QuestRow Build(Action<Quest> onCollect) => new(onCollect);

    /// <param name="hint">Said in place of a button: that it is done, or from which level on it can be.</param>
    /// <param name="extra">What it counts for, besides its reward.</param>
    /// <param name="earnLevel">Makes the hint a button that says how the level is reached.</param>
    public void Show(Quest quest, ILocalizedString? hint = null, (Sprite Sprite, long Amount)? extra = null, Action? earnLevel = null)
    {
        _earnLevel = earnLevel;
        // Show runs at each refresh, but the source is bound only when the quest is another one.
        // Forget empties the field, so the same quest is bound anew after that.
        if (quest != _quest) _source.Initialize(_quest = quest);
        var state = quest.State;
        _card.Sprite = Sprites.Get(state == QuestState.Achieved ? "ui/card/rare" : "ui/card/common");
        _picture.Sprite = QuestPictures.Get(quest.Properties);
        _text.LocalizedString = quest.Description;
        _progress.SetProgress(quest.Progress, quest.TargetAmount);
        // Both get the same words; the next two lines decide whether they appear as plain text or
        // on a button.
        _hint.LocalizedString = _level.Texts[0].LocalizedString = hint;
        _hint.Node.SetActive(hint is not null && earnLevel is null);
        _level.Node.SetActive(earnLevel is not null);
        // Any hint turns off going, film and collecting, even for a quest that is achieved. These
        // three look only at the hint, so earnLevel should come together with one, or the level
        // button would share its spot with them.
        _go.Node.SetActive(hint is null && state == QuestState.InProgress && quest.CanShowWay);
        _film.Node.SetActive(hint is null && quest.HasFilm);
        _collect.Node.SetActive(hint is null && state == QuestState.Achieved);
        // Rewards are rebuilt at each call. Without clearing the old ones, a second Show would put
        // the same gifts there twice.
        foreach (var old in _rewards.Children.ToArray()) old.Destroy();
        _rewards.Add(RewardRow.Build(quest.Target.Reward));
        if (extra is { } more) _rewards.Add(RewardRow.Build(more.Sprite, more.Amount));
    }

    public void Forget()
    {
        // Needed together with the line below: were the quest kept, Show would take it for already
        // bound and leave the source without it.
        _quest = null;
        _source.Deinitialize();
    }

    private void OnCollectClicked()
    {
        // Asks for the state again, because it may have changed since the row was last drawn. A
        // row without a quest stops here too.
        if (_quest is not { State: QuestState.Achieved } quest) return;
        AudioManager.PlayClip(Clip.QuestComplete);
        _onCollect(quest);
    }
}
