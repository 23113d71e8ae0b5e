namespace Brambleholt.Tests.Presentation;

internal static class Loading
{
    /// <summary>Until no scene is on its way any more: the ground is drawn on other threads.</summary>
    /// <param name="isThere">What has to come of it, if it may not have begun yet.</param>
    public static void FinishLoading(this HeadlessApp app, Func<bool>? isThere = null) => app.WaitFor(() => !Loader.IsLoading && isThere?.Invoke() != false);
}
