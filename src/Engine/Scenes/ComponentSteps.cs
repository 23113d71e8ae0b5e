/*
 * Finds by reflection which callbacks a component class overrides and caches the answer by type,
 * so that Component joins only the call lists it needs.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Scenes;

/// <summary>Which notifications a component class overrides, found out once for each class.</summary>
internal readonly record struct ComponentSteps(bool HasFrame, bool HasLateFrame, bool HearsBox, bool HearsApplication)
{
    private static readonly ConcurrentDictionary<Type, ComponentSteps> Known = new();

    public static ComponentSteps Of(Type type) => Known.GetOrAdd(type, static component => new ComponentSteps(
        Overrides(component, "OnFrame"),
        Overrides(component, "OnLateFrame"),
        Overrides(component, "OnBoxChanged"),
        Overrides(component, "OnPause") || Overrides(component, "OnFocus") || Overrides(component, "OnQuit")));

    /// <summary>
    /// The lookup finds the most derived version, so an override in an intermediate base class
    /// counts too. The names must match Component's methods.
    /// </summary>
    private static bool Overrides(Type type, string step) =>
        type.GetMethod(step, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}
