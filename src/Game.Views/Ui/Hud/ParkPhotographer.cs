/*
 * Takes a snapshot with the interface camera switched off, then reports the file and fades a white
 * flash. Take starts the coroutine, which does these steps over several frames.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>Takes a picture of the park alone. The flash comes after it, and a banner tells where it lies.</summary>
public sealed class ParkPhotographer : Component
{
    private bool _isBusy;

    /// <summary>What no picture shows.</summary>
    public required Camera Interface { get; init; }

    public required Picture Flash { get; init; }

    public event Action<string>? PictureTakenEvent;

    public static ParkPhotographer Build(Camera camera)
    {
        var flash = new Picture { Touchable = false };
        var photographer = new ParkPhotographer { Interface = camera, Flash = flash };
        new Node("Flash", flash).Filling().SetActive(false);
        return photographer;
    }

    public void Take()
    {
        if (!_isBusy) Run(TakePicture());
    }

    private IEnumerator TakePicture()
    {
        // Set before the first wait, so that another Take during the snapshot does nothing.
        _isBusy = true;
        Interface.Enabled = false;
        string? file = null;
        Snapshot.Take(kept => file = kept);
        // The camera stays off for two frames while the snapshot is made; its callback fills in
        // the file.
        yield return null;
        yield return null;
        Interface.Enabled = true;
        _isBusy = false;
        // Without a file there is no sound, event or flash.
        if (file is null) yield break;
        AudioManager.PlayClip(Clip.Shutter);
        PictureTakenEvent?.Invoke(file);
        Flash.Node.SetActive(true);
        // Falls by 3 per second, so the flash lasts about a third of a second at any frame rate.
        for (var left = 1f; left > 0f; left -= Clock.Delta * 3f)
        {
            Flash.Color = Color.White with { A = left };
            yield return null;
        }

        Flash.Node.SetActive(false);
    }
}
