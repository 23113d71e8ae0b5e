/*
 * Takes a snapshot of the machine and its display that can be stored and compared. Current
 * measures, while Serialize and FromStorage turn the snapshot into a dictionary and back. Being a
 * record, it equals another when all fields do, which is how Device finds out whether anything has
 * changed since the last report.
 */
namespace Brambleholt.Core;

/// <summary>The computer that the game runs on, for whoever looks into a report of a fault.</summary>
public sealed record DeviceInfo(
    string DeviceModel, string OperatingSystem, string GraphicsDeviceName, int GraphicsMemorySize, int SystemMemorySize, int ScreenWidth, int ScreenHeight) : IStorable
{
    public static DeviceInfo Current() => new(
        Machine.Current.Model, Machine.Current.OperatingSystem, Machine.Current.GraphicsDevice, Machine.Current.GraphicsMemoryMegabytes,
        Machine.Current.MemoryMegabytes, Display.Width, Display.Height);

    /// <summary>
    /// Missing numbers become -1 and missing texts empty, so an incomplete snapshot differs from
    /// one with a measured width of 1920.
    /// </summary>
    public static DeviceInfo FromStorage(StorageDictionary storage) => new(
        storage.Get(nameof(DeviceModel), ""), storage.Get(nameof(OperatingSystem), ""), storage.Get(nameof(GraphicsDeviceName), ""),
        storage.Get(nameof(GraphicsMemorySize), -1), storage.Get(nameof(SystemMemorySize), -1),
        storage.Get(nameof(ScreenWidth), -1), storage.Get(nameof(ScreenHeight), -1));

    /// <summary>
    /// The keys are the property names: renaming a property also means that its stored value is no
    /// longer found.
    /// </summary>
    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(nameof(DeviceModel), DeviceModel);
        storage.Set(nameof(OperatingSystem), OperatingSystem);
        storage.Set(nameof(GraphicsDeviceName), GraphicsDeviceName);
        storage.Set(nameof(GraphicsMemorySize), GraphicsMemorySize);
        storage.Set(nameof(SystemMemorySize), SystemMemorySize);
        storage.Set(nameof(ScreenWidth), ScreenWidth);
        storage.Set(nameof(ScreenHeight), ScreenHeight);
        return storage;
    }
}
