namespace Brambleholt.Reporting;

/// <summary>Economy, levels and time.</summary>
public static partial class Analytics
{
    public static void EarnVirtualCurrency(
        string currencyName, CurrenciesEarnedReason earnedReason, long amount, long currentTotal, AnalyticsSinks sinks)
    {
        if (amount == 0) return;
        LogEvent("earn_virtual_currency", sinks,
            With("virtual_currency_name", currencyName), With("value", amount), With("item_name", earnedReason), With("total", currentTotal));
    }

    public static void SpendVirtualCurrency(string currencyName, CurrenciesSpentReason spentReason, long amount, AnalyticsSinks sinks)
    {
        if (amount == 0) return;
        LogEvent("spend_virtual_currency", sinks,
            With("virtual_currency_name", currencyName), With("value", amount), With("item_name", spentReason));
    }

    public static void LevelUp(int newLevel, long totalMinutesPlayed)
    {
        Tell("level_up", With("level", newLevel));
        Tell("level_stats", With("level", newLevel), With("minutes_played", totalMinutesPlayed));
    }

    public static void Engagement(long milliseconds) => Tell("ov_engagement", With("value", milliseconds));

    public static void DeviceInfo(DeviceInfo deviceInfo) => LogEvent("device_info", AnalyticsSinks.Platform,
        With("device_model", deviceInfo.DeviceModel),
        With("graphics_device_name", deviceInfo.GraphicsDeviceName),
        With("graphics_memory_size", deviceInfo.GraphicsMemorySize),
        With("system_memory_size", deviceInfo.SystemMemorySize),
        With("resolution", $"{deviceInfo.ScreenWidth}x{deviceInfo.ScreenHeight}"));
}
