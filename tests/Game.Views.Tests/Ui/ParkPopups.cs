namespace Brambleholt.Tests.Ui;

internal static class ParkPopups
{
    /// <summary>Lets the park's popups open, for tests of what is in them.</summary>
    public static PopupManagerView ShowPopups(this TestPark park)
    {
        SampleArt.Register();
        var camera = new Camera();
        park.App.Root.Add(new Node("Camera", camera));
        var host = PopupTemplates.Host.New(park.App.Root);
        host.Initialize(park.Game.PopupManager, park.Model, new PopupViewModel { UICamera = camera });
        return host;
    }
}
