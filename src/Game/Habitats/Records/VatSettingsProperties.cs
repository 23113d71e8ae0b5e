namespace Brambleholt.Habitats;

/// <summary>How finely animals move: of the options that fit every computer the first.</summary>
public sealed class VatSettingsProperties(IPropertyDictionaryRoot root)
{
    public int TargetFps { get; } = root.GetPropertyDictionary("vatSettings")
        .GetAllNestedPropertyDictionariesWithType("vatPlatform", static platform =>
            platform.GetAllNestedPropertyDictionariesWithType("vatOption", static option => option.GetProperty<int>("targetFps")))
        .SelectMany(static options => options).FirstOrDefault(60);
}
