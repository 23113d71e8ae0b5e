/*
 * Checks the values of Curve between its keys and, by wrap mode, beyond the last one.
 */
namespace Engine.Tests;

public class CurveTests
{
    /// <summary>
    /// The curve is 3t² - 2t³: for 0.25 that is 0.1875 - 0.03125 = 0.15625. Time 7 lies past the
    /// end and keeps the last value.
    /// </summary>
    [Theory]
    [InlineData(0f, 0f)]
    [InlineData(0.25f, 0.15625f)]
    [InlineData(0.5f, 0.5f)]
    [InlineData(1f, 1f)]
    [InlineData(7f, 1f)]
    public void The_default_curve_eases_in_and_out(float time, float value) =>
        Assert.Equal(value, Curve.EaseInOut().Evaluate(time), 5);

    [Theory]
    [InlineData(WrapMode.ClampForever, 1.25f, 1f)]
    [InlineData(WrapMode.Loop, 1.25f, 0.25f)]
    [InlineData(WrapMode.PingPong, 1.25f, 0.75f)]
    [InlineData(WrapMode.PingPong, 2.25f, 0.25f)]
    public void A_curve_goes_on_after_its_end_as_told(WrapMode wrap, float time, float value)
    {
        var line = new Curve(new CurveKey(0f, 0f, 1f, 1f), new CurveKey(1f, 1f, 1f, 1f)) { PostWrap = wrap };
        Assert.Equal(value, line.Evaluate(time), 5);
    }
}
