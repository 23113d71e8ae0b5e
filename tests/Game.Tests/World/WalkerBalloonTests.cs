/*
 * Checks when guests carry balloons, what catching one brings and how long the next one takes.
 * Most of it runs during a festival, since with the data as it stands no balloon is given without
 * one. Give asks the manager for a balloon and finds the guest who holds it; the tests then let it
 * be caught, time out or vanish. Pauses are passed with ComeBackAfter, so they must outlast a
 * restart.
 */
namespace Brambleholt.Tests.World;

public sealed class WalkerBalloonTests : IDisposable
{
    private readonly TestPark _park = new();

    private WalkerBalloonManager Balloons => _park.Game.WalkerBalloonManager;

    private MilestonesEvent Festival => _park.Game.EventDirector.GetEvent<MilestonesEvent>()!;

    private WalkerBalloonProperties EventBalloon => _park.Game.Properties.WalkerBalloonsProperties.Find(WalkerBalloonType.Event)!;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_festivals_points_come_by_balloon_and_each_is_caught_once()
    {
        Assert.False(Balloons.TryGiveBalloon());
        _park.BeginFestival("featherFlight");
        var (guest, balloon) = Give();
        guest.OnClicked();
        // The click has already caught the balloon; this second attempt must add nothing, hence
        // one point and one tap below.
        balloon.Collect();
        Assert.Equal((1L, null, 0), (Festival.Points, guest.Balloon, Balloons.Balloons.Count));
        Assert.Equal(1, _park.Game.GameStats.IslandsStats.GetWalkerBalloonTapCountProperty(WalkerType.Pedestrian).Value);
    }

    [Fact]
    public void A_balloon_flies_away_in_time_with_its_guest_or_with_its_festival()
    {
        _park.BeginFestival("featherFlight");
        // The cancelled festival must stay last, because the ends before it need a running
        // festival for the next Give.
        Action<GuestWalker>[] ends =
        [
            guest => guest.Live(AntiCheatDateTime.UtcNow.AddSeconds(EventBalloon.ShowDurationSeconds)),
            guest => guest.Remove(),
            _ => Festival.Cancel(),
        ];
        foreach (var end in ends)
        {
            var (guest, balloon) = Give();
            end(guest);
            Assert.True(balloon.IsGone);
            Assert.Null(guest.Balloon);
            Assert.Empty(Balloons.Balloons);
            // A balloon that is gone can still be asked for its reward but pays nothing, which the
            // balance at the end confirms.
            balloon.Collect();
            // Without this pause the next Give would come too early and fail.
            _park.ComeBackAfter(TimeSpan.FromSeconds(EventBalloon.CooldownAfterShowSeconds));
        }

        Assert.Equal(0, _park.Balance.GetValue(CurrencyType.ParkFestivalEventPoint));
    }

    [Fact]
    public void Only_somebody_whom_the_player_sees_brings_one()
    {
        _park.BeginFestival("featherFlight");
        // Makes the camera see nobody; setting it back to null lifts this, and the same request
        // succeeds.
        _park.Island.CameraOperator.Sight = static _ => false;
        Assert.False(Balloons.TryGiveBalloon());
        _park.Island.CameraOperator.Sight = null;
        Give();
    }

    [Fact]
    public void The_next_one_takes_its_time_also_over_a_restart()
    {
        _park.BeginFestival("featherFlight");
        Give().Balloon.Collect();
        _park.ComeBackAfter(TimeSpan.FromSeconds(EventBalloon.CooldownAfterShowSeconds));
        // The pause after a missed balloon is not enough after a caught one; the longer pause that
        // follows a click is still running.
        Assert.False(Balloons.TryGiveBalloon());
        _park.ComeBackAfter(TimeSpan.FromSeconds(EventBalloon.CooldownAfterClickSeconds));
        Give();
    }

    [Fact]
    public void Where_the_data_wants_them_balloons_bring_coins_experience_and_keys_in_their_groups()
    {
        const string Setting = "walkerBalloons.normalBalloons = ";
        // Replace leaves the text as it was if the setting is not found, without an error, so a
        // changed spelling in the data shows up below as missing balloons.
        Resources.Replace(
            PropertiesFileParser.PropertiesFileName, Resources.ReadText(PropertiesFileParser.PropertiesFileName).Replace($"{Setting}false", $"{Setting}true"));
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        // Asks until the manager refuses, which happens with one balloon of each of the three
        // kinds in the air.
        while (Balloons.TryGiveBalloon())
        {
        }

        Assert.Equal(
            [WalkerBalloonType.Cash, WalkerBalloonType.XP, WalkerBalloonType.SilverKey],
            Balloons.Balloons.Select(balloon => balloon.Properties.BalloonType).Order());
        // A copy is walked through, because Collect takes the balloon out of the manager's list.
        foreach (var balloon in Balloons.Balloons.ToArray())
        {
            var type = balloon.Reward.ToCurrencyType();
            var before = _park.Balance.GetValue(type);
            balloon.Collect();
            Assert.Equal(before + balloon.Reward.Value, _park.Balance.GetValue(type));
        }
    }

    /// <summary>
    /// Expects that no other guest holds a balloon, as the first holder found is taken for the new
    /// one.
    /// </summary>
    private (GuestWalker Guest, WalkerBalloon Balloon) Give()
    {
        Assert.True(Balloons.TryGiveBalloon());
        var guest = _park.Island.WalkerSpawnerManager.FindWalker<GuestWalker>(guest => guest.Balloon is not null)!;
        return (guest, guest.Balloon!);
    }
}
