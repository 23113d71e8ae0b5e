namespace Brambleholt.Ui;

/// <summary>Counts down to a moment, by the game's own clock or by the device's.</summary>
public class DateTimeTimerView : TimerView
{
    private DateTime _endDateTime;
    private bool _useAntiCheatDateTime = true;

    protected override float TimeLeftSeconds
    {
        get
        {
            var now = _useAntiCheatDateTime ? AntiCheatDateTime.UtcNow : Clock.Device.UtcNow;
            return Math.Max(0f, (float)(_endDateTime - now).TotalSeconds);
        }
    }

    public void StartTimer(DateTime endDateTime, bool useAntiCheatDateTime)
    {
        (_endDateTime, _useAntiCheatDateTime) = (endDateTime, useAntiCheatDateTime);
        StartTimer();
    }
}

/// <summary>The time stands within a sentence, as "Ends in {0}".</summary>
public sealed class DateTimeFormatTimerView : DateTimeTimerView
{
    private ILocalizedString _format = Localization.LiteralEmpty;

    public void StartTimer(DateTime endTime, string formatKey) => StartTimer(endTime, Localization.Key(formatKey), useAntiCheatDateTime: true);

    public void StartTimer(DateTime endTime, ILocalizedString formatText, bool useAntiCheatDateTime)
    {
        _format = formatText;
        StartTimer(endTime, useAntiCheatDateTime);
    }

    protected override void UpdateTime(float seconds)
    {
        try
        {
            SetTimeText(Localization.Format(_format, GetTimeText(seconds)));
        }
        catch (FormatException)
        {
            // The sentence asks for more than a time. What the label showed before is still right enough.
            Log.Warning("[DateTimeFormatTimerView] Could not format timer");
        }
    }
}
