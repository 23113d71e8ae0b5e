/*
 * Turns bool, long, date and enum values into the whole numbers and texts that Prefs holds, and
 * back. A bool is kept as 1 or 0, a long as invariant text, an enum by its name. A date becomes a
 * long through ToBinary and then travels through SetLong and GetLong. Getter and setter must keep
 * to the same form, or values already on a device are lost.
 */
using System.Globalization;

namespace Brambleholt.Support;

/// <summary>
/// Device settings of more kinds than the store knows. What is stored can be read back by any later version: whatever can't
/// be understood answers the default.
/// </summary>
public static class PlayerProjectPrefs
{
    private const NumberStyles WholeNumber = NumberStyles.Number;

    public static bool HasKey(string key) => Prefs.Has(key);

    public static void DeleteKey(string key) => Prefs.Delete(key);

    public static bool GetBool(string key, bool defaultValue) => ToBool(Prefs.GetInt(key, ToInt(defaultValue)));

    public static void SetBool(string key, bool value) => Prefs.Set(key, ToInt(value));

    public static int GetInt(string key, int defaultValue) => Prefs.GetInt(key, defaultValue);

    public static void SetInt(string key, int value) => Prefs.Set(key, value);

    public static float GetFloat(string key, float defaultValue) => Prefs.GetFloat(key, defaultValue);

    public static void SetFloat(string key, float value) => Prefs.Set(key, value);

    public static string GetString(string key, string defaultValue) => Prefs.GetText(key, defaultValue);

    public static void SetString(string key, string value) => Prefs.Set(key, value);

    /// <summary>
    /// Text that is no whole number, or is too large for a long, gives the default. The style also
    /// allows group commas: "1,200" reads as 1200.
    /// </summary>
    public static long GetLong(string key, long defaultValue) =>
        long.TryParse(Prefs.GetText(key), WholeNumber, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static void SetLong(string key, long value) => Prefs.Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static DateTime GetDateTime(string key, DateTime defaultValue)
    {
        // Without this check a missing key would come back as 0, which FromBinary accepts as the
        // first day of the year 1.
        if (!HasKey(key)) return defaultValue;
        var stored = GetLong(key, 0L);
        try
        {
            // Throws when the number holds ticks outside the range of DateTime.
            return DateTime.FromBinary(stored);
        }
        catch (ArgumentException)
        {
            Log.Warning($"Failed to parse {key} DateTime from binary {stored}");
            return defaultValue;
        }
    }

    public static void SetDateTime(string key, DateTime value) => SetLong(key, value.ToBinary());

    public static TEnum GetEnum<TEnum>(string key, TEnum defaultValue) where TEnum : struct, Enum =>
        Enum.TryParse<TEnum>(Prefs.GetText(key), ignoreCase: true, out var value) ? value : defaultValue;

    /// <summary>
    /// Members may be reordered or renumbered, since the name is stored; a renamed one is no longer
    /// recognised.
    /// </summary>
    public static void SetEnum<TEnum>(string key, TEnum value) where TEnum : struct, Enum => Prefs.Set(key, value.ToString());

    public static int ToInt(bool value) => value ? 1 : 0;

    public static bool ToBool(int value) => value > 0;
}
