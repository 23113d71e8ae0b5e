/*
 * A row with two faces: a button that offers a boost for watching a film, or a timer while a boost
 * is active. Show picks the face from the boosts' state at that moment, so it must be called again
 * when that state changes. Forget drops the boosts and hides the timer.
 */
namespace Brambleholt.Ui;

/// <summary>Offers more points for a film, or tells how long there still are.</summary>
internal sealed class FestivalBoostRow
{
    private readonly OMBText _text = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly OMBButton _watch = FilmButton.Build("WatchForBoost", "watch_film");
    private readonly RoutineActionView _time = EventTimer.Build();
    private FestivalBoosts? _boosts;

    public FestivalBoostRow()
    {
        Node = new Node("Boost", Kit.Panel("card/rare"))
        {
            new Node("Picture", Kit.Icon("ui/sign/boost")).Sized(64f, 64f).At(TextAnchor.MiddleLeft, 16f),
            new Node("Text", _text).Sized(560f, 60f).At(TextAnchor.MiddleLeft, 102f),
            _watch.Node.Sized(210f, 62f).At(TextAnchor.MiddleRight, -16f),
            _time.Node.Sized(190f, 46f).At(TextAnchor.MiddleRight, -16f),
        }.InReadingOrder();
        _watch.Clicked += () => _boosts?.WatchFilm();
    }

    public Node Node { get; }

    public void Show(FestivalBoosts boosts)
    {
        _boosts = boosts;
        var active = boosts.Active;
        // With no active boost and none that can be started there is nothing to say, so the whole
        // row goes.
        Node.SetActive(active is not null || boosts.CanStart);
        _watch.Node.SetActive(active is null);
        _time.Node.SetActive(active is not null);
        // An active boost states its own multiplier; the one from the properties is only used for
        // the offer.
        var times = Localization.Integer(active?.Multiplier ?? boosts.Properties.Multiplier);
        _text.LocalizedString = active is null
            ? Localization.Format(Localization.Key("festival_boost"), times, Localization.TimeSpan(boosts.Duration, hidePartWhenZero: true))
            : Localization.Format(Localization.Key("festival_boost_runs"), times);
        // Only an active boost has a process to count down, so otherwise the timer is hidden and
        // not left on an earlier one.
        if (active is not null) _time.Show(active.Process, updateObject: false);
        else _time.Hide(updateObject: false);
    }

    public void Forget()
    {
        _boosts = null;
        _time.Hide(updateObject: false);
    }
}
