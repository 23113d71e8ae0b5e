/*
 * Fills the invitation page with a banner, which advertises the first league's rewards, and a text
 * that depends on whether the player's level is high enough.
 */
namespace Brambleholt.Ui;

/// <summary>For who doesn't take part yet.</summary>
internal sealed class TournamentInvitation
{
    private readonly EventPicture _banner = EventPicture.Build();
    private readonly OMBText _text = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public TournamentInvitation() => Node = new Node("Invitation")
    {
        _banner.Node.Sized(640f, 270f).At(TextAnchor.UpperCenter, 0f, -12f),
        new Node("Text", _text).AlongBottom(96f, 6f, 40f, 40f),
    };

    public Node Node { get; }

    public void Show(LeaderboardEvent tournament)
    {
        // Needs at least one league. An event without an asset passes null as the banner's look.
        _banner.Show(tournament.EventAsset?.LoadAsset(), EventLookKeys.AnnouncementBanner, tournament.EventProperties.Leagues[0].Rewards);
        // Too low a level names the one required; any other state gets the rules.
        _text.LocalizedString = tournament.GetParticipationState() == LeaderboardEventParticipationState.BelowUnlockLevel
            ? Localization.Format(Localization.Key("you_need_to_be_level_x_to_participate"), Localization.Integer(tournament.EventProperties.UnlockLevel))
            : Localization.Key("tournament_rules");
    }
}
