using System.Globalization;

namespace Engine.Host;

/// <summary>Puts the player's pictures into a folder of the game's own, where he looks for pictures.</summary>
public sealed class PictureFolder
{
    private readonly string _folder;
    private Action<string?>? _kept;

    /// <param name="otherwise">For systems that have no place for pictures.</param>
    /// <param name="isHidden">Keeps them there in any case.</param>
    public PictureFolder(DesktopHost host, string name, string otherwise, bool isHidden = false)
    {
        var pictures = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify);
        _folder = pictures.Length > 0 && !isHidden ? Path.Combine(pictures, name) : otherwise;
        Snapshot.Camera = kept => _kept += kept;
        Snapshot.Viewer = InstalledPrograms.Open;
        host.FrameDrawn += Keep;
    }

    private void Keep()
    {
        if (_kept is not { } kept) return;
        _kept = null;
        var file = Path.Combine(_folder, DateTime.Now.ToString("yyyy-MM-dd HH.mm.ss.ff", CultureInfo.InvariantCulture) + ".png");
        try
        {
            DesktopHost.SaveScreenshot(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture can't be kept: {exception.Message}");
        }

        kept(File.Exists(file) ? file : null);
    }
}
