using Brambleholt.Ui;

namespace Brambleholt.Tests.Ui;

public sealed class CanvasScalerTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    /// <summary>A phone keeps the design's size; the larger the screen, the less of it goes to buttons, up to a point.</summary>
    [Theory]
    [InlineData(1280, 720, 300f, 1f)]
    [InlineData(1280, 720, 96f, 0.88f)]
    [InlineData(1920, 1080, 96f, 0.786f)]
    [InlineData(3840, 2160, 192f, 0.786f)]
    [InlineData(3840, 2160, 96f, 0.75f)]
    public void Buttons_take_less_of_a_large_screen_but_stay_easy_to_hit(int width, int height, float dpi, float share)
    {
        Display.Set(width, height, dpi);
        var canvas = new Canvas();
        _app.Root.Add(new Node("Screen", canvas, new OMBCanvasScaler()));
        _app.Step();
        Assert.Equal(share, canvas.ScaleFactor * Display.DesignHeight / height, 0.001f);
    }
}
