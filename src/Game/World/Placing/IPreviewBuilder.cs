namespace Brambleholt.World;

/// <summary>Leads something to its place, with a preview that the player carries until then.</summary>
public interface IPreviewBuilder<out TPreview>
{
    /// <summary>With whether the camera is to go there.</summary>
    event Action<TPreview, bool>? StartBuildingEvent;

    event Action<TPreview>? StopBuildingEvent;
}
