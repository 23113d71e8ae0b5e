/*
 * Plays the dialogs that stories ask for as cutscenes and remembers each until it has been heard.
 * DialogWantedEvent leads to Tell, which notes a Speech in _untold and hands the lines to the
 * CutsceneManager; the callback at the end strikes it out and may open the book. Serialize saves
 * what is left, and the constructor tells it again.
 */
namespace Brambleholt.Quests;

/// <summary>
/// Lets Wren and Alder say what a chapter begins and ends with. Whoever has heard what they want finds it in the book; whoever leaves
/// before they have spoken hears them at his next start.
/// </summary>
public sealed class StoryTeller : IStorable
{
    private const string UntoldKey = "Untold";

    private readonly StorageDictionary _storage;
    private readonly StoryManager _stories;
    private readonly IReadOnlyList<DialogProperties> _dialogs;
    private readonly CutsceneManager _cutscenes;
    private readonly PopupManager _popups;
    private readonly List<Speech> _untold = [];

    public StoryTeller(StorageDictionary storage, StoryManager stories, IReadOnlyList<DialogProperties> dialogs, CutsceneManager cutscenes, PopupManager popups)
    {
        (_storage, _stories, _dialogs, _cutscenes, _popups) = (storage, stories, dialogs, cutscenes, popups);
        // Tell puts each stored speech back into _untold. One whose story or dialog can't be found
        // is skipped, and so is missing from the next save.
        foreach (var speech in storage.GetModels(UntoldKey, static node => new Speech(node)))
            if (stories.All.Find(story => story.Properties.Identifier == speech.Story) is { } story) Tell(story.Properties, speech.Dialog, speech.IsBeginning);
        // Subscribed last, so that what was left over is queued before anything new.
        stories.DialogWantedEvent += Tell;
    }

    public StorageDictionary Serialize()
    {
        _storage.SetModels(UntoldKey, _untold);
        return _storage;
    }

    private void Tell(StorySequenceProperties story, string identifier, bool isBeginning)
    {
        if (_dialogs.FirstOrDefault(dialog => dialog.Identifier == identifier) is not { } dialog) return;
        var speech = new Speech(story.Identifier, identifier, isBeginning);
        // Noted before Play, so that a save made before the cutscene ends includes it.
        _untold.Add(speech);
        // Whoever has the book open reads it there, and may close it for good.
        var opensBook = isBeginning && !_popups.IsPopupRequested<StoryChapterPopupRequest>(book => book.Sequence.Properties == story);
        _cutscenes.Play(new Cutscene([.. dialog.Lines.Select(static line => new CutsceneShot.Say(line.Speaker, line.Text))], () =>
        {
            // Speeches are compared by value: if the same one waits twice, each cutscene removes
            // one.
            _untold.Remove(speech);
            if (opensBook) OpenBook(story);
        })
        {
            FollowsCelebration = true,
        });
    }

    private void OpenBook(StorySequenceProperties properties)
    {
        // Asked only now, as the chapter may have ended while the speech was waiting.
        if (_stories.Find(properties) is { ActiveChapter: not null } story) _popups.RequestSinglePopup(new StoryChapterPopupRequest(story));
    }

    private sealed record Speech(string Story, string Dialog, bool IsBeginning) : IStorable
    {
        /// <summary>
        /// The keys are the property names, so renaming a property makes speeches already saved
        /// unreadable.
        /// </summary>
        public Speech(StorageDictionary storage) : this(storage.Get(nameof(Story), ""), storage.Get(nameof(Dialog), ""), storage.Get(nameof(IsBeginning), false))
        {
        }

        public StorageDictionary Serialize()
        {
            var storage = new StorageDictionary();
            storage.Set(nameof(Story), Story);
            storage.Set(nameof(Dialog), Dialog);
            storage.Set(nameof(IsBeginning), IsBeginning);
            return storage;
        }
    }
}
