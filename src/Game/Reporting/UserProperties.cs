using System.Collections.Concurrent;
using System.Globalization;

namespace Brambleholt.Reporting;

/// <summary>What is known of the player and goes with every report. Everything is told again when the player comes back.</summary>
public static class UserProperties
{
    private const int PieceLength = 36;
    private const int MaxMABAbGroupsUserProperties = 3;

    private static readonly Dictionary<string, object> Values = [];

    private static bool _isAboutSomebodyElse;

    public static void SetUserId(string id) => SetUserProperty("install_id", id);

    public static void SetQuilletId(string userKey) => SetUserProperty("quillet_id", userKey);

    public static void SetLevel(int level)
    {
        SetUserProperty("level", level);
        if (!_isAboutSomebodyElse) LogMetadata.SetUserMetadata("xp_level", level.ToString(CultureInfo.InvariantCulture));
    }

    public static void SetParkLevel(int parkLevel) => SetUserProperty("park_level", parkLevel);

    public static void SetNewGameBuildNumber(int buildNumber) => SetUserProperty("new_game_build_number", buildNumber);

    public static void SetTrackedTimeUserProperties(long timeOnline, long timeOffline)
    {
        SetUserProperty("time_online", timeOnline);
        SetUserProperty("time_offline", timeOffline);
    }

    /// <summary>The text may be longer than a value may be: the rest goes under numbered keys.</summary>
    public static void SetMABAbGroupUserProperty(string abGroups)
    {
        for (var i = 0; i * PieceLength < abGroups.Length; i++)
        {
            var piece = abGroups.Substring(i * PieceLength, Math.Min(PieceLength, abGroups.Length - i * PieceLength));
            if (i < MaxMABAbGroupsUserProperties) SetUserProperty(i == 0 ? "abgroup_mab" : $"abgroup_mab_{i}", piece);
            else Log.Error($"Too many ab groups to fit into {MaxMABAbGroupsUserProperties} user properties for abgroup_mab. Excess groups will not be tracked:\n{piece}");
        }
    }

    /// <summary>Opens somebody else's park: what is said of its owner meanwhile isn't taken for the player's.</summary>
    public static T AboutSomebodyElse<T>(Func<T> open)
    {
        _isAboutSomebodyElse = true;
        try
        {
            return open();
        }
        finally
        {
            _isAboutSomebodyElse = false;
        }
    }

    public static void SetUserProperty(string key, object value)
    {
        if (_isAboutSomebodyElse) return;
        Values[key] = value;
        Tell(key, value);
    }

    public static void ForceSetAllUserProperties()
    {
        foreach (var (key, value) in Values) Tell(key, value);
    }

    private static void Tell(string key, object value)
    {
        Analytics.Platform?.SetUserProperty(key, value);
        Analytics.InHouse?.SetUserProperty(key, value);
    }
}

/// <summary>What a report of a fault carries besides the fault.</summary>
public static class LogMetadata
{
    /// <summary>Faults are reported from any thread.</summary>
    private static readonly ConcurrentDictionary<string, string> Metadata = [];

    public static IReadOnlyDictionary<string, string> All => Metadata;

    public static void SetUserMetadata(string key, string value) => Metadata[key] = value;
}
