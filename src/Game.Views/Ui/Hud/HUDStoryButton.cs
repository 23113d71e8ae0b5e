/*
 * Shows how far the main story's active chapter is, and opens that chapter on a click. Build makes
 * the button and hands it to the constructor, which adds ring, face, badge and hop. Initialize
 * then subscribes to the story manager, whose event runs Show to refresh them all.
 */
namespace Brambleholt.Ui;

/// <summary>Whoever asks for something looks out of a ring that closes with each thing done. He hops when all of it is.</summary>
public sealed class HUDStoryButton : Component, IHUDButtonView
{
    private const float Size = 84f;

    private readonly Picture _ring = Kit.Icon("ui/round/green");
    private readonly Picture _face = Kit.Icon();
    private readonly BadgeView _badge = Kit.Badge("Reward");
    private readonly Tweener _hop;
    private Game? _game;

    private HUDStoryButton(Node button)
    {
        (_ring.Type, _ring.FillMethod) = (PictureType.Filled, FillMethod.Radial);
        var face = new Node("Face", _face).Filling(8f, 8f, 8f, 8f);
        _ = button.With(new Node("Ring", _ring).Filling(), face);
        button.Add(new Node("Tasks", Kit.Icon("ui/round/green")) { new Node("Sign", Kit.Icon("ui/sign/list")).Filling(7f, 7f, 7f, 7f) }
            .Sized(36f, 36f).At(TextAnchor.LowerRight, 4f, -2f));
        // Moves the face alone, so ring and badge stand still.
        _hop = Kit.Punch(face, size: 1.14f, duration: 0.9f);
        // It won't end by itself, so Show has to stop it.
        _hop.Loop = true;
        button.Add(_hop);
        button.Add(_badge.Node.At(TextAnchor.UpperRight));
    }

    public static bool IsAvailable(Game game) => game.StoryManager.Main is { ActiveChapter: not null };

    public static Node Build()
    {
        var (picture, touch) = (Kit.Icon("ui/round/beige"), new Button());
        picture.Touchable = true;
        var button = new Node("Story", picture, touch).Sized(Size, Size);
        var view = new HUDStoryButton(button);
        button.Add(view);
        touch.Clicked += view.OnClicked;
        return button;
    }

    public void Initialize(Game game)
    {
        _game = game;
        game.StoryManager.ChangedEvent += Show;
        // Shows the story that is already running, since the event comes only with the next
        // change.
        if (game.StoryManager.Main is { } story) Show(story);
    }

    protected override void OnDestroy()
    {
        if (_game is not null) _game.StoryManager.ChangedEvent -= Show;
    }

    private void Show(StorySequence story)
    {
        // The event can bring a story that isn't the main one, which is passed over. Without an
        // active chapter the last look stays.
        if (story != _game!.StoryManager.Main || story.ActiveChapter is not { } chapter) return;
        // Once no task is active, the last of the chapter lends its face and its CallsPlayer. The
        // chapter must have at least one task for that.
        var task = (chapter.ActiveTask ?? chapter.Tasks[^1]).Properties;
        _face.Sprite = task.TaskGiver.GetPicture("ring");
        // While a task is active the ring shows that task's progress, and otherwise the chapter's.
        _ring.FillAmount = chapter.ActiveTask?.CompletionPercentage ?? chapter.CompletionPercentage;
        _badge.SetAmount(story.HasReward ? 1 : 0);
        // Hopping takes both a reward and a task that calls the player. A hop under way isn't
        // started again, so further changes don't throw it back to its beginning.
        if (!story.HasReward || !task.CallsPlayer) _hop.StopAndReset(resetToEnd: false);
        else if (!_hop.IsPlaying) _hop.PlayFromStart();
    }

    private void OnClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        if (_game?.StoryManager.Main is { } story) _game.PopupManager.RequestSinglePopup(new StoryChapterPopupRequest(story));
    }
}
