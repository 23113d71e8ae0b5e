/*
 * Builds a pill with a clock and a label that a RoutineActionView on the same node fills from the
 * given process; Show comes last, when the view already has its label and node.
 */
namespace Brambleholt.Ui;

/// <summary>A clock with the time that is left.</summary>
public static class BoostTimer
{
    public static Node Build(IRoutineAction process)
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
        var timer = new RoutineActionView { TimerLabel = text };
        var node = new Node("Timer", Kit.Panel("pill"), timer)
        {
            new Node("Clock", Kit.Icon("ui/sign/clock")).Sized(32f, 32f).At(TextAnchor.MiddleLeft, 8f),
            new Node("Text", text).Filling(42f, 2f, 10f, 2f),
        }.InReadingOrder();
        timer.Show(process, updateObject: false);
        return node;
    }
}
