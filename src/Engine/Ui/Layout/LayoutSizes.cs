/*
 * Asks a node's enabled layout elements one question for one axis and settles on a single answer,
 * which is 0 when none has an opinion.
 */
namespace Engine.Ui;

/// <summary>What a node's components together ask for.</summary>
public static class LayoutSizes
{
    public static float GetMinimum(Node node, Axis axis) => Ask(node, axis, static (element, axis) => element.GetMinimum(axis));

    public static float GetPreferred(Node node, Axis axis) =>
        Math.Max(GetMinimum(node, axis), Ask(node, axis, static (element, axis) => element.GetPreferred(axis)));

    public static float GetFlexible(Node node, Axis axis) => Ask(node, axis, static (element, axis) => element.GetFlexible(axis));

    private static float Ask(Node node, Axis axis, Func<ILayoutElement, Axis, float> question)
    {
        var answer = 0f;
        var priority = int.MinValue;
        for (var i = 0; i < node.Components.Count; i++)
        {
            // A negative answer leaves the priority as it was, so an element of lower priority
            // further on can still count. Between equals the larger wins: 40 and 60 at priority 0
            // give 60, but 30 at priority 1 replaces both.
            if (node.Components[i] is not ILayoutElement element || !node.Components[i].Enabled || element.LayoutPriority < priority) continue;
            var size = question(element, axis);
            if (size < 0f) continue;
            answer = element.LayoutPriority > priority ? size : Math.Max(answer, size);
            priority = element.LayoutPriority;
        }

        return answer;
    }
}
