/*
 * Shows the current milestones as cards, the button for the next film and a countdown while there
 * is none to watch. The cinema manager holds all state; the popup redraws from it when its events
 * come. A change in progress rebuilds the cards and then refreshes the button, while a change in
 * availability touches only the button and the countdown. OnPopupOpen subscribes and Release
 * unsubscribes, so a handler added to one belongs in the other.
 */
namespace Brambleholt.Ui;

/// <summary>The cinema's programme: a row of rewards, one for each film.</summary>
public sealed class MovieTheaterPopup : Popup<MovieTheaterPopupRequest>
{
    public MovieTheaterPopup() : base(new PopupShell("MovieTheaterPopup", 860f, 0f, "building_starlightPictures"))
    {
        // Text and countdown share one column, so that RefreshVideoButton can show or hide them
        // together.
        var closed = Kit.Column("Closed", 10f, new Node("Text", PauseText), new Node("Time", Timer.TimerLabel, Timer));
        ClosedObject = closed;
        Shell.FitHeight(20f, new Node("Description", DescriptionText), Row, closed, Kit.ButtonRow(WatchVideoButton.Node));
        WatchVideoButton.Clicked += () => Game.MovieTheaterManager.WatchVideo();
    }

    public OMBText DescriptionText { get; } = Kit.Text("cinema_description", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public Node Row { get; } = Kit.Row("Milestones", 16f);

    public OMBButton WatchVideoButton { get; } = FilmButton.Build("Watch", "watch_film");

    public OMBText PauseText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    /// <summary>Until the next film, or until it opens again.</summary>
    public DateTimeTimerView Timer { get; } = new() { TimerLabel = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault) };

    public Node ClosedObject { get; }

    public override string AnalyticsScreenName => "movie_theater_popup";

    private MovieTheaterManager Cinema => Game.MovieTheaterManager;

    protected override void OnPopupOpen(PopupRequest request)
    {
        Cinema.ProgressChangedEvent += RefreshVisuals;
        Cinema.CanWatchVideoChangedEvent += RefreshVideoButton;
        RefreshVisuals();
    }

    protected override void Release()
    {
        // Otherwise the manager would keep calling a popup that is no longer shown, and each
        // opening would add one more call.
        Cinema.ProgressChangedEvent -= RefreshVisuals;
        Cinema.CanWatchVideoChangedEvent -= RefreshVideoButton;
        Timer.StopTimer();
    }

    private void RefreshVisuals()
    {
        // Loops over a copy, since destroying a card can change the children being walked through.
        foreach (var old in Row.Children.ToArray()) old.Destroy();
        var milestones = Cinema.GetCurrentMilestones();
        // The first milestone not yet achieved. When all are achieved, no card is marked as next.
        var next = milestones.Find(milestone => !milestone.IsAchieved);
        // The last one is looked up inside the loop, so an empty list never reaches the index.
        foreach (var milestone in milestones) Row.Add(BuildMilestone(milestone, milestone == next, milestone == milestones[^1]));
        Row.SetActive(milestones.Count > 0);
        DescriptionText.Node.SetActive(milestones.Count > 0);
        WatchVideoButton.Node.SetActive(milestones.Count > 0);
        RefreshVideoButton();
    }

    private void RefreshVideoButton()
    {
        WatchVideoButton.Interactable = Cinema.CanWatchVideo;
        // Once all chains are done the reset time counts, even if a pause is running too. With
        // neither, the end is null and the column is hidden.
        DateTime? end = Cinema.CompletedAllRewardsChains ? Cinema.NextRewardsChainResetUTCDateTime : Cinema.Pause?.End;
        ClosedObject.SetActive(end is not null);
        PauseText.LocalizedString = Localization.Key(Cinema.CompletedAllRewardsChains ? "cinema_closed" : "cinema_pause");
        if (end is { } opening) Timer.StartTimer(opening, useAntiCheatDateTime: true);
    }

    private static Node BuildMilestone(MovieTheaterMilestone milestone, bool isNext, bool isLast)
    {
        var view = new CurrencyView { Icon = Kit.Icon(), AmountText = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18) };
        view.Initialize(milestone.Reward);
        // Last goes before next: of three cards with one achieved, the second is rare and the
        // third legendary, and when only the third is left it stays legendary.
        var card = new Node($"Milestone{milestone.VideoAmount}", Kit.Panel(isLast ? "card/legendary" : isNext ? "card/rare" : "card/plain"), view)
        {
            new Node("Icon", view.Icon).Sized(92f, 92f).At(TextAnchor.UpperCenter, 0f, -16f),
            new Node("Amount", view.AmountText).AlongBottom(44f, 14f, 8f, 8f),
        }.Fixed(168f, 172f);
        if (milestone.IsAchieved) card.Add(new Node("Done", Kit.Icon("ui/sign/check")).Sized(70f, 70f).At(TextAnchor.MiddleCenter, 0f, 14f));
        return card;
    }
}
