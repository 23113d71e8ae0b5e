namespace Brambleholt.Quests;

/// <summary>Lets every letter say something: no two that lie side by side the same, and nothing that has just been heard.</summary>
/// <param name="heard">What letters said that are gone; the last of them at the end.</param>
public sealed class WishVoices(List<string> heard)
{
    /// <summary>For those who have no reason for more than good manners.</summary>
    public const string NothingToSay = "wish_voice_thanks";

    /// <summary>So many letters later, words sound fresh again. Few players read more in an evening.</summary>
    private const int FreshAfter = 40;

    private const string Agreement = "wish_voice_too";

    /// <summary>For those whose own words have just been heard: it suits any wish.</summary>
    private static readonly string[] SmallTalk =
    [
        "wish_voice_hurry", "wish_voice_vote", "wish_voice_stamp", "wish_voice_writing", NothingToSay, "wish_voice_told", "wish_voice_surprise",
        "wish_voice_lunch", "wish_voice_dream", "wish_voice_window", "wish_voice_birthday", "wish_voice_eaten",
        "wish_voice_plan", "wish_voice_pencil", "wish_voice_experts", "wish_voice_echo", "wish_voice_snail", "wish_voice_stain",
        "wish_voice_convinced", "wish_voice_friend", "wish_voice_sleep", "wish_voice_looks", "wish_voice_leaf", "wish_voice_envelope",
        "wish_voice_poem", "wish_voice_nod", "wish_voice_secret", "wish_voice_counting", "wish_voice_never", "wish_voice_nobody",
        "wish_voice_doubts", "wish_voice_biscuit", "wish_voice_damp", "wish_voice_aloud", "wish_voice_small", "wish_voice_no",
        "wish_voice_list", "wish_voice_postman", "wish_voice_coin", "wish_voice_reply", "wish_voice_polite", "wish_voice_smallest",
    ];

    /// <summary>Who has said something stays with it as long as it is so, whoever writes beside him.</summary>
    public void Choose(IReadOnlyList<WishPlace> places)
    {
        var heardByNow = GetHeard(places);
        heard.Clear();
        heard.AddRange(heardByNow);
        foreach (var place in places)
            if (!IsSoStill(place)) place.Voice = null;
        var told = places.Select(static place => place.Voice).OfType<string>().ToList();
        for (var i = 0; i < places.Count; i++)
        {
            if (places[i].Voice is not null || FindGoal(places[i]) is not { Voice: var own } goal) continue;
            places[i].Said = (goal, own);
            told.Add(places[i].Voice = Choose(own, agrees: i > 0 && FindGoal(places[i - 1])?.Voice == own, told));
        }
    }

    /// <summary>With what stood in letters that are gone, or isn't so any more.</summary>
    public IReadOnlyList<string> GetHeard(IReadOnlyList<WishPlace> places)
    {
        string[] gone = [.. places.Where(static place => !IsSoStill(place)).Select(static place => place.Voice).OfType<string>()];
        return [.. heard.Except(gone), .. gone];
    }

    /// <summary>Whoever comes back finds his letters as he left them.</summary>
    public static void Recall(WishPlace place, string voice)
    {
        if (FindGoal(place) is not { } goal) return;
        (place.Voice, place.Said) = (voice, (goal, voice == Agreement || SmallTalk.Contains(voice) ? goal.Voice : voice));
    }

    /// <summary>Who said he was hungry says something else when he has eaten. Small talk always holds.</summary>
    public static bool IsSoStill(WishPlace place) =>
        FindGoal(place) is { } goal && place.Said is { } said && said.Goal == goal && (said.Own == goal.Voice || SmallTalk.Contains(place.Voice));

    private static WishGoal? FindGoal(WishPlace place) => place.Wish?.Current is { State: QuestState.InProgress } goal ? goal : null;

    /// <param name="agrees">Who writes beside somebody else with the same wish says so.</param>
    private string Choose(string own, bool agrees, List<string> told)
    {
        string[] fitting = agrees ? [own, Agreement] : [own];
        return fitting.Except(told).Except(heard.TakeLast(FreshAfter)).FirstOrDefault()
            ?? SmallTalk.Except(told).MinBy(heard.IndexOf)!;
    }
}
