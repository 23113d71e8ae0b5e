/*
 * Lays out up to eight facts in rows of two. Build makes all the cells in advance; Show fills them
 * from the front and hides the cells and rows left over, so nothing is created later.
 */
namespace Brambleholt.Ui;

/// <summary>A few facts, two beside each other.</summary>
public sealed class StatisticsView : Component
{
    private const int MostStatistics = 8;
    private const int Columns = 2;
    private const float Spacing = 8f;

    public required IReadOnlyList<StatisticView> Statistics { get; init; }

    public static StatisticsView Build(float width)
    {
        StatisticView[] statistics = [.. Enumerable.Range(0, MostStatistics).Select(i => StatisticView.Build($"Statistic{i}"))];
        foreach (var statistic in statistics) statistic.Node.Preferring((width - Spacing) / Columns, StatisticView.Height).Flexible();
        var view = new StatisticsView { Statistics = statistics };
        var rows = statistics.Chunk(Columns).Select((row, i) => Kit.Row($"Row{i}", Spacing, [.. row.Select(statistic => statistic.Node)]).Preferring(width, StatisticView.Height));
        Kit.Column("Statistics", Spacing, [.. rows]).Add(view);
        return view;
    }

    public void Show(IEnumerable<Statistic> statistics)
    {
        var shown = 0;
        // Facts beyond the eighth are dropped, which keeps the index within the cells.
        foreach (var statistic in statistics.Take(MostStatistics)) Statistics[shown++].Show(statistic);
        for (var i = 0; i < MostStatistics; i++)
        {
            Statistics[i].Node.SetActive(i < shown);
            // The first cell of a row decides for the whole row. With 3 facts the first two rows
            // stay, the fourth cell is hidden, and the last two rows vanish.
            if (i % Columns == 0) Statistics[i].Node.Parent!.SetActive(i < shown);
        }

        Node.SetActive(shown > 0);
    }
}
