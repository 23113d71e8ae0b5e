using Atelier.Interface;
using Brambleholt.Core;
using Brambleholt.Support;
using Brambleholt.Tests.Ui;
using Brambleholt.Ui;
using Engine.Skia.Text;

namespace Brambleholt.Tests;

/// <summary>Every popup with real letters, in every language and on the narrowest, the usual and the widest screen.</summary>
public sealed class PopupTextTests : IDisposable
{
    private static readonly string FontFolder = Path.Combine(AppContext.BaseDirectory, "fonts");

    private readonly HeadlessApp _app = new();
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("popups");

    public static TheoryData<LanguageType> Languages => [.. Localization.SupportedCultures.Select(culture => culture.LanguageType)];

    [Theory]
    [MemberData(nameof(Languages))]
    public void All_words_fit_and_all_windows_are_seen_whole(LanguageType language)
    {
        if (!Directory.Exists(FontFolder)) return;
        InterfaceArt.Register();
        TextEngine.Current = new SkiaTextEngine(FontFolder);
        PlayerFolder.Files = new FolderFiles(_folder.FullName);
        var model = new Model();
        var popups = model.StartGame().PopupManager;
        Localization.SetCulture(language);
        var camera = new Camera();
        _app.Root.Add(new Node("Camera", camera));
        var faults = new List<string>();
        foreach (var (width, height) in ((int, int)[])[(960, 720), (1280, 720), (1680, 720)])
        {
            Display.Set(width, height, 96f);
            var host = PopupTemplates.Host.New(_app.Root);
            host.Initialize(popups, model, new PopupViewModel { UICamera = camera });
            foreach (var (name, request) in PopupSamples.All)
            {
                popups.RequestSinglePopup(request(model.Game!));
                for (var frame = 0; frame < 30; frame++)
                {
                    _app.Step();
                    UiScreens.Instance.Collect(camera, new DrawList());
                }

                Look(host.TopPopup!, $"{name} at {width}×{height}: ");
                popups.CloseAllPopups(instant: true);
            }

            host.Node.Destroy();
            _app.Step();
        }

        model.Release();
        Assert.Empty(faults);

        void Look(Popup popup, string place)
        {
            foreach (var text in popup.Node.AllBelow<OMBText>())
                if (text.IsRunning && text.Text.Length > 0 && text.IsCutOff) faults.Add($"{place}'{text.Text}' is cut off");
            var window = popup.Shell.Window.Box!.GetWorldSpaceRect().Union(popup.Shell.Ribbon.Box!.GetWorldSpaceRect());
            var view = camera.View.Grow(0.001f);
            if (window.Left < view.Left || window.Right > view.Right || window.Bottom < view.Bottom || window.Top > view.Top)
                faults.Add($"{place}the window {window} is larger than the screen");
        }
    }

    public void Dispose()
    {
        TextEngine.Current = new FixedWidthText();
        Localization.Reset();
        _app.Dispose();
        _folder.Delete(recursive: true);
    }
}
