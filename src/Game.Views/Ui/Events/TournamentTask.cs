/*
 * Builds a row of the points icon and one line of text. The text stays empty until Show fills it
 * from the event's action-based reward, and calling Show again replaces it.
 */
namespace Brambleholt.Ui;

/// <summary>What brings points in a tournament, and how many.</summary>
internal sealed class TournamentTask
{
    private readonly OMBText _text = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public TournamentTask() => Node = Kit.Row(
        "Task",
        10f,
        new Node("Icon", Kit.Icon("currency/LeaderboardEventPoint")).Fixed(50f, 50f),
        new Node("Text", _text).Preferring(470f, 50f));

    public Node Node { get; }

    public void Show(LeaderboardEvent tournament)
    {
        var task = tournament.EventProperties.ActionBasedReward;
        // Both keys get the same arguments in the same order, the action and then the points.
        _text.LocalizedString = Localization.Format(
            Localization.Key(task.GrowsWithPrice ? "tournament_earn_by_price" : "tournament_earn"),
            task.ActionType.ToLocalizedString(),
            Localization.Integer(task.Reward.Value, NumberFormatting.PlusX));
    }
}
