/*
 * Checks the tint that DaylightView gives for an hour, at chosen hours and over a whole day.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class DaylightTests
{
    [Fact]
    public void Noon_is_clear_the_evening_warm_the_night_blue_and_nothing_jumps()
    {
        Assert.Equal(0f, DaylightView.GetLight(12f).A);
        var (evening, night) = (DaylightView.GetLight(18.5f), DaylightView.GetLight(23f));
        Assert.True(evening.A > 0f && evening.R > evening.B);
        Assert.True(night.B > night.R);
        for (var minute = 0; minute < 24 * 60; minute++)
        {
            // The remainder compares minute 1439 with minute 0, so midnight mustn't jump either.
            var (now, next) = (DaylightView.GetLight(minute / 60f), DaylightView.GetLight((minute + 1) % (24 * 60) / 60f));
            Assert.InRange(now.A, 0f, 0.3f);
            Assert.InRange(Math.Abs(now.A - next.A), 0f, 0.01f);
        }
    }
}
