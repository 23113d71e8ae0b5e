/*
 * Builds the rows of a list of cranes: one for a crane with a job, with its progress and ways to
 * speed it up, and one for a free crane, with a button to use it and perhaps the time left of its
 * hire. Both Build methods put together a node tree of the same fixed size and return it. The busy
 * row starts its countdown from a component's OnStart, the free row by calling Show while it is
 * built.
 */
namespace Brambleholt.Ui;

/// <summary>A crane at work.</summary>
public static class ToolItemView
{
    public const float Width = 718f;
    public const float Height = 112f;

    /// <param name="finishedAction">The player has paid for it to be done.</param>
    public static Node Build(Game game, INeedCrane job, Action finishedAction)
    {
        var hasFilms = game.Properties.FeatureFlagProperties.SpeedupWithVideoButtonEnabled;
        // The widths depend on each other. With films the text ends at 128 + 210 = 338, the film
        // button goes from 358 to 554 and the price button begins at 562. Without them the text
        // ends at 458 and the wider price button begins at 482.
        var textWidth = hasFilms ? 210f : 330f;
        var title = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        title.LocalizedString = job.GetName();
        var subtitle = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        subtitle.LocalizedString = job.StatusLocalization;
        var price = PriceButton.Build("SpeedUp");
        var process = UpspeedableProcessView.Build(price);
        var row = new Node("Job", Kit.Panel("card/plain"))
        {
            new Node("Picture", Kit.Icon(job.GetPicture())).Sized(100f, 92f).At(TextAnchor.MiddleLeft, 14f),
            new Node("Title", title).Sized(textWidth, 36f).At(TextAnchor.UpperLeft, 128f, -10f),
            new Node("Subtitle", subtitle).Sized(textWidth, 26f).At(TextAnchor.UpperLeft, 128f, -44f),
            process.ProgressBar.Node.Sized(textWidth, 28f).At(TextAnchor.LowerLeft, 128f, 12f),
            price.Button.Node.Sized(hasFilms ? 140f : 220f, 76f).At(TextAnchor.MiddleRight, -16f),
        }.Fixed(Width, Height);
        if (hasFilms) row.Add(process.Film.Button.Node.Sized(196f, 76f).At(TextAnchor.MiddleRight, -164f));
        row.InReadingOrder();
        row.Add(new ProcessStarter(process, job, finishedAction, game));
        return row;
    }

    /// <summary>The countdown runs only where it is seen.</summary>
    private sealed class ProcessStarter(UpspeedableProcessView view, INeedCrane job, Action finishedAction, Game game) : Component
    {
        protected override void OnStart()
        {
            // The process is looked up when the row starts, not when it is built; a job without
            // one leaves the view uninitialized.
            if (job.WorkerProcess is { } process) view.Initialize(process, finishedAction, game);
        }
    }
}

/// <summary>A crane that waits for something to do.</summary>
public static class EmptyToolItemView
{
    /// <param name="hire">How long he stays; none for those who always do.</param>
    public static Node Build(Action use, IRoutineAction? hire = null)
    {
        var button = Kit.Button("Use", ButtonStyleType.RectangleRoundedGreen, "use_crane");
        button.Clicked += use;
        var row = new Node("Free", Kit.Panel("card/plain"))
        {
            new Node("Picture", Kit.Icon("currency/Crane")).Sized(80f, 80f).At(TextAnchor.MiddleLeft, 24f),
            new Node("Title", Kit.Text("crane_free", FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18))
                .Sized(330f, 60f)
                .At(TextAnchor.MiddleLeft, 128f),
            button.Node.Sized(220f, 72f).At(TextAnchor.MiddleRight, -16f),
        };
        if (hire is not null)
        {
            var time = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
            var timer = new RoutineActionView { TimerLabel = time, TimeSpanType = TimeSpanType.Short };
            row.Add(new Node("Time", Kit.Panel("pill"), timer) { new Node("Text", time).Filling(10f, 2f, 10f, 2f) }.Sized(116f, 34f).At(TextAnchor.LowerLeft, 6f, 4f));
            // Comes after the timer has been put in a node, since Show may ask that node whether
            // it is active. If the row is not in an active tree yet, Show only subscribes, and the
            // timer's OnEnable starts the countdown later.
            timer.Show(hire, updateObject: false);
        }

        return row.InReadingOrder().Fixed(ToolItemView.Width, ToolItemView.Height);
    }
}
