/*
 * Shows the multiplier of the boost that a displayed milestones event offers, and opens that event
 * at its tasks. The festival isn't stored: availability, text and click each call Find, so each
 * goes by what is on offer at that moment.
 */
namespace Brambleholt.Ui;

/// <summary>While a festival has a film that makes everything count more, a small pill leads there.</summary>
public sealed class HUDOfferedBoost : Component, IHUDButtonView
{
    private readonly OMBText _times = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private Game? _game;

    public static bool IsAvailable(Game game) => Find(game) is not null;

    public static Node Build()
    {
        var (view, touch) = (new HUDOfferedBoost(), new Button());
        touch.Clicked += view.OnClicked;
        return new Node("OfferedBoost", Kit.Panel("pill"), touch, view)
        {
            new Node("Icon", Kit.Icon("ui/sign/video")).Sized(30f, 30f).At(TextAnchor.MiddleLeft, 8f).AtReadingSide(),
            new Node("Times", view._times).Filling(38f, 2f, 8f, 0f).AtReadingSide(),
        };
    }

    public void Initialize(Game game)
    {
        _game = game;
        ShowTimes();
    }

    /// <summary>
    /// Another festival with another multiplier may be on offer by now. This can also run before
    /// Initialize, which is why ShowTimes checks the game for null.
    /// </summary>
    protected override void OnEnable() => ShowTimes();

    private void ShowTimes()
    {
        if (_game is not null && Find(_game) is { } festival)
        {
            _times.LocalizedString = Localization.Format(
                Localization.Key("times_x"), Localization.Integer(festival.Properties.Boost.Multiplier));
        }
    }

    private static MilestonesEvent? Find(Game game)
    {
        var organizers = game.EventRoster.DisplayedEventOrganizers;
        // If several offer a boost, the first in the roster's order is taken.
        for (var i = 0; i < organizers.Count; i++)
            if (organizers[i].Event is MilestonesEvent { IsBoostOffered: true } festival) return festival;
        return null;
    }

    private void OnClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        // If the offer has ended since the pill was shown, Find gives null and only the click is
        // heard.
        if (_game is not null) Find(_game)?.RequestEventPopup(new MilestonesEventPopupRequestData(MilestonesEventTab.Tasks));
    }
}
