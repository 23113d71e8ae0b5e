/*
 * Shows what the next level unlocks and, on a tap, a bubble with the experience still needed.
 * Initialize must come first: it stores the game, listens for level-ups and fills the pictures
 * through ShowGoal, which runs again at each level-up. Show and Hide share IsShowing, the tweener
 * and the delay routine, so that the bubble closes by itself after a while or earlier on a second
 * tap.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>What the next level brings: the best of it stands at the end of the bar, and a bubble shows more and says how far it is.</summary>
public sealed class XPNeededView : Component
{
    private const float ShowTime = 3f;

    private const int MostPictures = 3;

    private Game? _game;
    private Routine? _hideAfterDelayRoutine;

    public required OMBText Text { get; init; }

    /// <summary>Forwards it comes, backwards it goes.</summary>
    public required Tweener ShowTweener { get; init; }

    /// <summary>Beside the bar, something to look forward to.</summary>
    public required Picture Goal { get; init; }

    public required Node Pictures { get; init; }

    public bool IsShowing { get; private set; }

    public void Initialize(Game game)
    {
        _game = game;
        // Call Initialize once for each view: every call subscribes again, and OnDestroy takes
        // away a single subscription.
        game.GameState.LevelUpEvent += OnLevelUp;
        ShowGoal();
        Hide(animated: false);
    }

    public void OnClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        if (IsShowing) Hide(animated: true);
        else Show();
    }

    public void Show()
    {
        // Nothing opens before Initialize or at the highest level, where there is no next level to
        // count towards.
        if (_game is not { GameState: { ReachedMaxLevel: false } state }) return;
        IsShowing = true;
        Text.LocalizedString = Localization.Format(Localization.Key("xp_needed"), Localization.Integer(state.GetRemainingXpForLevel()));
        ShowTweener.StopIfPlaying();
        ShowTweener.Play();
        // Drops the earlier countdown, so a repeated Show gets its full three seconds.
        _hideAfterDelayRoutine?.Stop();
        _hideAfterDelayRoutine = Run(HideAfterDelay());
    }

    public void Hide(bool animated)
    {
        IsShowing = false;
        _hideAfterDelayRoutine?.Stop();
        if (animated) ShowTweener.PlayReverseFromEnd();
        else ShowTweener.StopAndReset(resetToEnd: false);
    }

    /// <summary>
    /// Hides without animation, so that the bubble isn't still open when the node comes back.
    /// </summary>
    protected override void OnDisable() => Hide(animated: false);

    protected override void OnDestroy()
    {
        if (_game is not null) _game.GameState.LevelUpEvent -= OnLevelUp;
    }

    /// <summary>
    /// ShowGoal reads the level from the game state and not from newLevel, so the state must
    /// already hold the new level when the event is raised.
    /// </summary>
    private void OnLevelUp(int oldLevel, int newLevel) => ShowGoal();

    private void ShowGoal()
    {
        var state = _game!.GameState;
        // At level 4 this asks for the unlocks of level 5 and keeps the new ones. At the highest
        // level the list is empty.
        var unlocks = state.ReachedMaxLevel ? [] : LevelUnlocks.Get(_game, state.Level + 1).Where(static unlock => unlock.IsNew).ToArray();
        // The goal's parent is switched, so whatever surrounds the picture goes with it when there
        // is nothing to promise.
        Goal.Node.Parent!.SetActive(unlocks.Length > 0);
        if (unlocks.Length > 0) Goal.Sprite = Sprites.Get(unlocks[0].Picture);
        foreach (var old in Pictures.Children.ToArray()) old.Destroy();
        // The first unlock is both the goal and the first picture in the bubble; with five
        // unlocks, the last two are left out.
        foreach (var unlock in unlocks.Take(MostPictures)) Pictures.Add(new Node(unlock.Picture, Kit.Icon(unlock.Picture)).Fixed(78f, 70f));
    }

    private IEnumerator HideAfterDelay()
    {
        yield return Wait.Seconds(ShowTime);
        Hide(animated: true);
    }
}
