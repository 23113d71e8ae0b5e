/*
 * Checks the sizes and places that rows, columns, grids and fitted boxes give their children. Each
 * test builds a tree below a screen of known size, takes one step, in which the layout is worked
 * out, and compares the numbers. Places are measured from the middle of the parent to the middle
 * of the child, with y pointing up. Later changes to a tree count only after another step.
 */
namespace Engine.Tests.Ui;

public class LayoutTests
{
    /// <summary>
    /// The caller owns the app and has to dispose it; the tests do so through a using variable.
    /// </summary>
    private static (HeadlessApp App, Node Screen) NewScreen(float width = 1000f, float height = 600f)
    {
        var app = new HeadlessApp();
        var screen = new Node("screen");
        screen.RequireBox().SizeDelta = new Vector2(width, height);
        app.Root.Add(screen);
        return (app, screen);
    }

    /// <summary>
    /// With the default of -1 a card takes no part in sharing out spare width and keeps its
    /// preferred size in a row.
    /// </summary>
    private static Node Card(float width, float height, float flexible = -1f) =>
        new("card", new SizeHint { PreferredWidth = width, PreferredHeight = height, FlexibleWidth = flexible });

    [Fact]
    public void A_row_gives_what_is_asked_for_and_the_rest_to_the_flexible()
    {
        var (app, screen) = NewScreen();
        using var _ = app;
        var row = new Node("row", new Row { Spacing = 10f, Padding = Insets.All(20f), ChildAlignment = TextAnchor.MiddleCenter })
        {
            Card(100f, 50f),
            Card(200f, 50f, 1f),
            Card(300f, 80f),
        };
        row.RequireBox().Stretch();
        screen.Add(row);
        app.Step();

        // Of 1000, padding takes 40 and spacing 20. The cards ask for 600 of the 940 left, and the
        // flexible one gets the other 340: 200 + 340 = 540.
        Assert.Equal([100f, 540f, 300f], row.Children.Select(child => child.Box!.Size.X));
        // The row begins at -500 + 20 = -480, so the first middle is at -430. The second card
        // begins at -370 and the third at 180, which puts their middles at -100 and 330.
        Assert.Equal([-430f, -100f, 330f], row.Children.Select(child => child.LocalPosition.X));
        Assert.All(row.Children, child => Assert.Equal(0f, child.LocalPosition.Y));
    }

    [Fact]
    public void A_box_that_fits_its_content_grows_with_it()
    {
        var (app, screen) = NewScreen();
        using var _ = app;
        var column = new Node("column", new Column { Spacing = 5f }, new FitContent { Vertical = FitMode.PreferredSize }) { Card(100f, 50f), Card(100f, 70f) };
        screen.Add(column);
        app.Step();
        Assert.Equal(125f, column.Box!.Size.Y);

        column.Add(Card(100f, 20f));
        column.Children[0].SetActive(false);
        app.Step();
        // 70 + 20 + 5: a child that is switched off counts neither with its height nor with a gap.
        Assert.Equal(95f, column.Box!.Size.Y);
    }

    /// <summary>A list of lines, each with a column of cards: whoever changes deep inside moves all around it in the same frame.</summary>
    [Fact]
    public void Layouts_in_layouts_settle_within_a_frame()
    {
        var (app, screen) = NewScreen();
        using var _ = app;
        var cards = new Node("cards", new Column { Spacing = 4f }) { Card(80f, 30f), Card(120f, 30f) };
        var line = new Node("line", new Row { Spacing = 10f, Padding = Insets.All(5f) }) { cards, Card(50f, 20f) };
        var list = new Node("list", new Column { Spacing = 6f }, new FitContent { Horizontal = FitMode.PreferredSize, Vertical = FitMode.PreferredSize }) { line, Card(40f, 40f) };
        screen.Add(list);
        app.Step();
        // The cards need 120 by 30 + 4 + 30 = 64. The line adds the other card, a gap and padding:
        // 120 + 10 + 50 + 10 = 190 by 74. The list adds 6 + 40 below: 120.
        Assert.Equal(new Vector2(190f, 120f), list.Box!.Size);

        cards.Add(Card(200f, 30f));
        app.Step();
        // The new card widens its column by 80 and adds 34 to its height, and both must reach the
        // list two levels up in this one step.
        Assert.Equal(new Vector2(270f, 154f), list.Box!.Size);
        Assert.Equal(new Vector2(200f, 98f), cards.Box!.Size);

        cards.Children[0].Get<SizeHint>()!.PreferredWidth = 300f;
        app.Step();
        Assert.Equal(new Vector2(370f, 154f), list.Box!.Size);
    }

    [Fact]
    public void A_grid_breaks_its_rows_where_the_width_ends()
    {
        var (app, screen) = NewScreen(350f);
        using var _ = app;
        var grid = new Node("grid", new Grid { CellSize = new Vector2(100f, 40f), Spacing = new Vector2(10f, 10f) })
        {
            new Node("a", new Picture()),
            new Node("b", new Picture()),
            new Node("c", new Picture()),
            new Node("d", new Picture()),
        };
        grid.RequireBox().Stretch();
        screen.Add(grid);
        app.Step();
        // Three cells and two gaps take 320 of the 350; a fourth would need 430 and moves to the
        // next row, 40 + 10 lower.
        Assert.Equal([-125f, -15f, 95f, -125f], grid.Children.Select(child => child.LocalPosition.X));
        Assert.Equal([280f, 280f, 280f, 230f], grid.Children.Select(child => child.LocalPosition.Y));
    }

    [Fact]
    public void A_text_wraps_before_its_height_is_asked_for()
    {
        var (app, screen) = NewScreen(200f);
        using var _ = app;
        var label = new Label { Text = new string('x', 40), FontSize = 20f };
        var column = new Node("column", new Column { FillsWidth = true }, new FitContent { Vertical = FitMode.PreferredSize }) { new Node("text", label) };
        column.RequireBox().Stretch();
        screen.Add(column);
        app.Step();
        // Forty letters of ten each need 400, so they fill two lines of 200. Had the height been
        // asked for before the width was known, it would be that of another number of lines.
        Assert.Equal(2f * 24f, label.Box.Size.Y, 3);
    }
}
