namespace Brambleholt.World;

/// <summary>Grows on land that nobody has bought, and is strewn anew, in the same places, at every start.</summary>
public sealed class Scenery(StorageDictionary storage, SceneryProperties properties, GridIndex index)
    : GridTile(storage, properties, index), IUnsavedGridObject
{
    /// <summary>Seconds after which its picture goes: a cleared piece of land empties little by little.</summary>
    public float RemoveDelay { get; private set; }

    public void Destroy(float delay)
    {
        RemoveDelay = delay;
        Destroy();
    }
}
