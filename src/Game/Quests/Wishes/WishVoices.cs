namespace Brambleholt.Quests;

/// <summary>Lets every letter say something: no two that lie side by side the same, and nothing that has just been heard.</summary>
/// <param name="heard">What letters said that are gone; the last of them at the end.</param>
public sealed class WishVoices(List<string> heard)
{
    /// <summary>For those who have no reason for more than good manners.</summary>
    public const string NothingToSay = "wish_voice_thanks";

    /// <summary>So many letters later, words sound fresh again. Few players read more in a day.</summary>
    private const int FreshAfter = 20;

    private const string Agreement = "wish_voice_too";

    /// <summary>For those whose own words have just been heard: it suits any wish.</summary>
    private static readonly string[] SmallTalk =
    [
        "wish_voice_hurry", "wish_voice_vote", "wish_voice_stamp", "wish_voice_writing", NothingToSay, "wish_voice_told", "wish_voice_surprise",
        "wish_voice_lunch", "wish_voice_dream", "wish_voice_window", "wish_voice_birthday", "wish_voice_eaten",
    ];

    /// <summary>Who has said something stays with it as long as it is so, whoever writes beside him.</summary>
    public void Choose(IReadOnlyList<WishPlace> places)
    {
        var wishes = places
            .Select(static place => place.Wish?.Current is { State: QuestState.InProgress } goal ? (goal, goal.Voice) : default((WishGoal Goal, string Own)?))
            .ToArray();
        var told = new List<string>();
        for (var i = 0; i < places.Count; i++)
        {
            if (wishes[i] is null || places[i].Voice is not { } voice) continue;
            var isSoStill = IsSoStill(places[i], wishes[i]);
            if (!isSoStill) heard.Remove(voice);
            (isSoStill ? told : heard).Add(voice);
        }

        for (var i = 0; i < places.Count; i++)
        {
            if (wishes[i] is not { } wish || IsSoStill(places[i], wish)) continue;
            places[i].Said = wish;
            told.Add(places[i].Voice = Choose(wish.Own, agrees: i > 0 && wishes[i - 1]?.Own == wish.Own, told));
        }
    }

    /// <summary>Who said he was hungry says something else when he has eaten. Small talk always holds.</summary>
    private static bool IsSoStill(WishPlace place, (WishGoal Goal, string Own)? wish) =>
        place.Said is { } said && said.Goal == wish?.Goal && (said.Own == wish?.Own || SmallTalk.Contains(place.Voice));

    /// <param name="agrees">Who writes beside somebody else with the same wish says so.</param>
    private string Choose(string own, bool agrees, List<string> told)
    {
        string[] fitting = agrees ? [own, Agreement] : [own];
        return fitting.Except(told).Except(heard.TakeLast(FreshAfter)).FirstOrDefault()
            ?? SmallTalk.Except(told).MinBy(heard.IndexOf)!;
    }
}
