/*
 * Opens the quests popup and lets its letter hop while a gift waits. Build makes the button, and
 * Initialize subscribes to wishes and story. Either change leads to Show, which decides anew from
 * the current state whether to hop.
 */
namespace Brambleholt.Ui;

/// <summary>The letter hops while a gift waits behind it. If the story has one too, that goes first: only one of them moves.</summary>
public sealed class HUDWishesButton : Component, IHUDButtonView
{
    private readonly Tweener _hop;
    private Game? _game;

    private HUDWishesButton(Node face)
    {
        // The punch moves the face alone, so the button's own node keeps its size.
        _hop = Kit.Punch(face, size: 1.12f, duration: 0.9f);
        _hop.Loop = true;
    }

    public static Node Build()
    {
        var button = Kit.SignButton("Wishes", ButtonStyleType.InfoButton, "wish", 80f);
        var view = new HUDWishesButton(button.Face!.Node);
        button.Node.Add(view._hop);
        button.Node.Add(view);
        button.Clicked += view.OnClicked;
        return button.Node;
    }

    public void Initialize(Game game)
    {
        _game = game;
        game.WishManager.ChangedEvent += Show;
        game.StoryManager.ChangedEvent += OnStoryChanged;
        Show();
    }

    protected override void OnDestroy()
    {
        if (_game is null) return;
        _game.WishManager.ChangedEvent -= Show;
        _game.StoryManager.ChangedEvent -= OnStoryChanged;
    }

    private void OnStoryChanged(StorySequence story) => Show();

    private void Show()
    {
        // A running hop is left alone, since starting it at each change would make it jerk. With
        // two gifts and no story reward it hops; once the story has a reward it stops and returns
        // to its start.
        if (_game!.WishManager.GiftCount == 0 || _game.StoryManager.Main is { HasReward: true }) _hop.StopAndReset(resetToEnd: false);
        else if (!_hop.IsPlaying) _hop.PlayFromStart();
    }

    private void OnClicked() => _game!.PopupManager.RequestSinglePopup(QuestTabs.Ask(_game));
}
