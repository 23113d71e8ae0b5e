using Brambleholt.Data;

namespace Brambleholt.Core;

/// <summary>
/// What the game's clock showed at dates of the device. A computer with a flat battery starts in 1970, another one a year ahead:
/// time away counts from the latest date that today has passed, so that a date that is set right gives nothing away.
/// </summary>
internal sealed class DeviceDates
{
    private const string DeviceKey = "DeviceDates";
    private const string GameKey = "GameDates";

    /// <summary>Nobody sets the date wrong more often.</summary>
    private const int Most = 8;

    /// <summary>Whoever seems to be away for longer has set the date. All that grows has grown by then.</summary>
    private const int MostYearsAway = 2;

    /// <summary>Where time begins on a computer that knows no date.</summary>
    public static readonly DateTime Earliest = new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private static readonly TimeSpan Tolerance = TimeSpan.FromMinutes(1);

    private readonly List<(DateTime Device, DateTime Game)> _dates;

    public DeviceDates(StorageDictionary storage) => _dates = [.. storage.GetDateTimes(DeviceKey).Zip(storage.GetDateTimes(GameKey))];

    /// <summary>Dates that no computer shows while the game is played.</summary>
    public static bool IsSensible(DateTime device) => device >= Earliest && device.Year < 2100;

    /// <summary>What time it should be in the game; null when nothing is known that could tell.</summary>
    public DateTime? Guess(DateTime device)
    {
        (DateTime Device, DateTime Game)? latest = null;
        foreach (var known in _dates)
            if (known.Device <= device && !(latest?.Device > known.Device)) latest = known;
        if (latest is not { } from || !IsSensible(device)) return null;
        var now = from.Game + (device - from.Device);
        // Only whole years are left out: the park's seasons stay those outside.
        while (now > from.Game.AddYears(MostYearsAway)) now = now.AddYears(-1);
        return now;
    }

    /// <summary>Only where one of the clocks has jumped is there something new to remember.</summary>
    public void Add(DateTime device, DateTime game)
    {
        if (!IsSensible(device)) return;
        if (_dates.Count > 0 && (device - _dates[^1].Device - (game - _dates[^1].Game)).Duration() < Tolerance) _dates.RemoveAt(_dates.Count - 1);
        if (_dates.Count == Most) _dates.RemoveAt(0);
        _dates.Add((device, game));
    }

    public void Save(StorageDictionary storage)
    {
        storage.SetDateTimes(DeviceKey, _dates.ConvertAll(static known => known.Device));
        storage.SetDateTimes(GameKey, _dates.ConvertAll(static known => known.Game));
    }
}
