/*
 * Reads its number once, when made, from the dictionary under PropertiesBaseKey; an existing
 * instance keeps that number for good.
 */
namespace Brambleholt.Core;

public sealed class SplashScreenTriggerProperties(IPropertyDictionaryRoot root)
{
    public const string PropertiesBaseKey = "splashScreen";

    /// <summary>Shorter absences aren't worth a greeting.</summary>
    public float ShowAfterReturnFromBackgroundSeconds { get; } =
        root.GetPropertyDictionary(PropertiesBaseKey).GetProperty<float>("showAfterReturnFromBackgroundSeconds");
}
