namespace Brambleholt.Tests.Presentation;

internal static class Loading
{
    /// <summary>Until no scene and no island is on its way any more. The ground is drawn on other threads, which take real time.</summary>
    /// <param name="isThere">What has to come of it, if it may not have begun yet.</param>
    public static void FinishLoading(this HeadlessApp app, Func<bool>? isThere = null) => app.StepUntil(
        () =>
        {
            var isDone = !Loader.IsLoading && isThere?.Invoke() != false && ScreenPlace.FindNode("IslandLoadingPopup") is null;
            if (!isDone) Thread.Sleep(1);
            return isDone;
        },
        seconds: 600f);
}
