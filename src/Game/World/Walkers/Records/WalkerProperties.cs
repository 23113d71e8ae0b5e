namespace Brambleholt.World;

/// <summary>One kind of person on the paths.</summary>
public sealed class WalkerProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "walker";

    /// <summary>The name of the pictures, too.</summary>
    public string BaseKey { get; } = properties.BaseKey;

    public bool Enabled { get; } = properties.GetProperty<bool>("enabled");

    public WalkerType WalkerType { get; } = properties.GetProperty<WalkerType>("walkerType");

    public WalkerGender Gender { get; } = properties.GetProperty<WalkerGender>("gender");

    public WalkerRole Role { get; } = properties.GetProperty<WalkerRole>("role");

    public string StringReference { get; } = properties.GetOptionalProperty("stringReference", "");

    /// <summary>None for those who come to every park.</summary>
    public WalkerUnlockType UnlockType { get; } = properties.GetOptionalProperty("unlockType", WalkerUnlockType.None);

    public ILocalizedString LocalizedName => Localization.Key(StringReference);
}
