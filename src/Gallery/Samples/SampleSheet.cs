/*
 * Lays named samples out in a grid and gives the sample classes their shared builders for texts,
 * stacks and signs. Show wraps each finished sample in a panel with its name beneath. AtStart
 * holds an action back until its component starts, for work that cannot be done while nodes are
 * still being put together.
 */
namespace Gallery.Samples;

/// <summary>Pieces of the kit side by side, each with its name below.</summary>
internal static class SampleSheet
{
    public static void Show(Node page, int columns, Vector2 size, params ReadOnlySpan<(string Name, Node Sample)> samples)
    {
        var cells = new Grid { Columns = columns, CellSize = size, Spacing = new Vector2(8f), ChildAlignment = TextAnchor.MiddleCenter };
        var grid = new Node("Grid", cells).Filling();
        page.Add(grid);
        foreach (var (name, sample) in samples)
        {
            // The sample keeps 32 free below it, enough for the name's row of 24.
            grid.Add(new Node(name, Kit.Panel("well"))
            {
                new Node("Place") { sample }.Filling(10f, 32f, 10f, 8f),
                new Node("Name", Words(name, FontSize.Size18)).AlongBottom(24f, 7f, 6f, 6f),
            });
        }
    }

    public static OMBText Words(string words, FontSize size = FontSize.Size30)
    {
        var text = Kit.Text(size, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.LocalizedString = Localization.Literal(words);
        return text;
    }

    public static Node Stack(float spacing, params ReadOnlySpan<Node> nodes) =>
        new Node("Stack", new Column { Spacing = spacing, ChildAlignment = TextAnchor.MiddleCenter }).Filling().With(nodes);

    /// <summary>
    /// A name with a slash is used as the whole sprite path; "paw" becomes "ui/sign/paw".
    /// </summary>
    public static Node Sign(string sign) =>
        new Node(sign, Kit.Icon(sign.Contains('/') ? sign : $"ui/sign/{sign}")).Fixed(56f, 56f).At(TextAnchor.MiddleCenter);
}

/// <summary>What has to wait until its node is on the screen.</summary>
internal sealed class AtStart(Action action) : Component
{
    protected override void OnStart() => action();
}
