namespace Brambleholt.Quests;

/// <summary>Lets every letter say something, and no two that lie side by side the same.</summary>
public static class WishVoices
{
    private const string Agreement = "wish_voice_too";

    /// <summary>For those whose own words have just been heard: it suits any wish.</summary>
    private static readonly string[] SmallTalk = ["wish_voice_cosy", "wish_voice_company", Agreement];

    public static void Choose(IReadOnlyList<WishPlace> places)
    {
        var told = new List<string>(places.Count);
        string? before = null;
        foreach (var place in places)
        {
            var own = place.Wish?.Current is { State: QuestState.InProgress } goal ? goal.Voice : null;
            if (own is not null) told.Add(place.Voice = Choose(own, own == before, place.LastVoice, told));
            before = own;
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
