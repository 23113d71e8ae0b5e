using System.Globalization;

namespace Brambleholt.Friends;

/// <summary>Somebody shows a part of himself to others, and tells when it has changed.</summary>
public interface IHaveProfileData
{
    event Action? ProfileDataChangedEvent;

    void AddProfileData(StringDictionaryBuilder profileData);
}

/// <summary>What another player shows of himself. It may be missing, old or nonsense: whoever reads it says what he takes instead.</summary>
public sealed class ProfileData(NimbalGameProfile? profile)
{
    public const string AvatarPortraitKey = "AvatarPortrait";
    public const string AvatarBackgroundKey = "AvatarBackground";
    public const string ZooNameKey = "ZooName";
    public const string ParkLevelKey = "ParkLevel";
    public const string FirstDateTimePlayedKey = "FirstDateTimePlayed";

    private readonly NimbalGameProfile _profile = profile ?? new NimbalGameProfile { PlayerLevel = 1 };

    /// <summary>Everything that the game ever asks for.</summary>
    public static IReadOnlyList<string> Keys { get; } =
    [
        AvatarPortraitKey,
        AvatarBackgroundKey,
        LikeRegistrar.LikeAmountKey,
        UniqueVisitRegistrar.UniqueVisitsKey,
        ZooNameKey,
        ParkLevelKey,
        FirstDateTimePlayedKey,
    ];

    public string UserId => _profile.UserId;

    public string DisplayName => _profile.DisplayName;

    public int PlayerLevel => _profile.PlayerLevel;

    /// <summary>Nothing is known yet.</summary>
    public bool IsEmpty => _profile.UserId.Length == 0;

    public string GetString(string key, string defaultValue) => _profile.CustomProfileData.GetValueOrDefault(key) ?? defaultValue;

    public int GetInt(string key, int defaultValue) =>
        int.TryParse(GetString(key, ""), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public TEnum GetEnum<TEnum>(string key, TEnum defaultValue) where TEnum : struct, Enum =>
        int.TryParse(GetString(key, ""), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? (TEnum)Enum.ToObject(typeof(TEnum), value) : defaultValue;

    public DateTime GetDateTime(string key, DateTime defaultValue)
    {
        try
        {
            return long.TryParse(GetString(key, ""), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? DateTime.FromBinary(value) : defaultValue;
        }
        catch (ArgumentException)
        {
            return defaultValue;
        }
    }
}
