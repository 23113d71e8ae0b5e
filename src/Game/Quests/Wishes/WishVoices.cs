namespace Brambleholt.Quests;

/// <summary>Lets every letter say something, and no two that lie side by side the same.</summary>
public static class WishVoices
{
    private const string Agreement = "wish_voice_too";

    /// <summary>For those whose own words have just been heard: it suits any wish.</summary>
    private static readonly string[] SmallTalk = ["wish_voice_cosy", "wish_voice_company", Agreement];

    /// <summary>Who has said something stays with it as long as it is so, whoever writes beside him.</summary>
    public static void Choose(IReadOnlyList<WishPlace> places)
    {
        var wishes = places
            .Select(static place => place.Wish?.Current is { State: QuestState.InProgress } goal ? (goal, goal.Voice) : default((WishGoal Goal, string Own)?))
            .ToArray();
        var told = places.Where((place, i) => wishes[i] is not null && wishes[i] == place.Said).Select(static place => place.Voice!).ToList();
        for (var i = 0; i < places.Count; i++)
        {
            if (wishes[i] is not { } wish || wish == places[i].Said) continue;
            places[i].Said = wish;
            told.Add(places[i].Voice = Choose(wish.Own, agrees: i > 0 && wishes[i - 1]?.Own == wish.Own, places[i].LastVoice, told));
        }
    }

    /// <param name="agrees">Who writes beside somebody else with the same wish says so.</param>
    private static string Choose(string own, bool agrees, string? last, List<string> told)
    {
        string[] words = [own, .. agrees ? [Agreement] : (string[])[], .. SmallTalk];
        var left = words.Where(one => !told.Contains(one)).ToArray();
        // Twice in a row is no joke any more, but still better than side by side.
        return left.FirstOrDefault(one => one != last, left[0]);
    }
}
