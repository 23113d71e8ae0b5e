namespace Brambleholt.Ui;

/// <summary>A small pill that tells how long an event still goes on, or when it begins.</summary>
internal static class EventTimer
{
    public static RoutineActionView Build(string? sentenceKey = null, FontSize size = FontSize.Size22)
    {
        var label = Kit.Text(size, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var timer = new RoutineActionView { TimerLabel = label, FormatLocalizationKey = sentenceKey };
        var pill = new Node("Timer", Kit.Panel("pill"), timer)
        {
            new Node("Clock", Kit.Icon("ui/sign/clock")).Sized(30f, 30f).At(TextAnchor.MiddleLeft, 12f),
            new Node("Time", label).Filling(44f, 2f, 14f, 0f),
        };
        pill.InReadingOrder();
        return timer;
    }
}
