namespace Brambleholt.Quests;

/// <summary>Lets Wren and Alder say what a chapter begins and ends with. Whoever has heard what they want finds it in the book.</summary>
public sealed class StoryTeller
{
    private readonly StoryManager _stories;
    private readonly IReadOnlyList<DialogProperties> _dialogs;
    private readonly CutsceneManager _cutscenes;
    private readonly PopupManager _popups;

    public StoryTeller(StoryManager stories, IReadOnlyList<DialogProperties> dialogs, CutsceneManager cutscenes, PopupManager popups)
    {
        (_stories, _dialogs, _cutscenes, _popups) = (stories, dialogs, cutscenes, popups);
        stories.DialogWantedEvent += Tell;
    }

    private void Tell(StorySequenceProperties story, string identifier, bool isBeginning)
    {
        if (_dialogs.FirstOrDefault(dialog => dialog.Identifier == identifier) is not { } dialog) return;
        // Whoever has the book open reads it there, and may close it for good.
        var opensBook = isBeginning && !_popups.IsPopupRequested<StoryChapterPopupRequest>(book => book.Sequence.Properties == story);
        _cutscenes.Play(new Cutscene([.. dialog.Lines.Select(static line => new CutsceneShot.Say(line.Speaker, line.Text))], opensBook ? () => OpenBook(story) : null)
        {
            FollowsCelebration = true,
        });
    }

    private void OpenBook(StorySequenceProperties properties)
    {
        if (_stories.Find(properties) is { ActiveChapter: not null } story) _popups.RequestSinglePopup(new StoryChapterPopupRequest(story));
    }
}
