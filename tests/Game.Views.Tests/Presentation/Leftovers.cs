using System.Reflection;

namespace Brambleholt.Tests.Presentation;

/// <summary>Finds what is over and still known: mostly by an event that nobody has left.</summary>
public static class Leftovers
{
    private const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Everything that can be reached from there and is no longer alive, with whoever holds it.</summary>
    public static IReadOnlyCollection<string> Of(object root)
    {
        var found = new SortedSet<string>();
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance) { root };
        var open = new Stack<object>(seen);
        while (open.TryPop(out var holder))
        {
            foreach (var held in GetHeld(holder))
            {
                if (held is Node { Alive: false } or Component { Alive: false, Node: not null }) found.Add($"{held.GetType().Name} in {holder.GetType().Name}");
                else if (seen.Add(held)) open.Push(held);
            }
        }

        return found;
    }

    /// <summary>Whether anything that lasts as long as the program leads there; if so, the way.</summary>
    public static string? FindWayTo(object wanted)
    {
        var open = new Queue<(object Holder, string Way)>();
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        foreach (var type in new[] { typeof(Node), typeof(Game), typeof(GameScenes) }
                     .SelectMany(static type => type.Assembly.GetTypes())
                     .Where(static type => !type.ContainsGenericParameters))
            foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
                         .Where(static field => !field.IsLiteral && !field.FieldType.IsPointer))
                foreach (var held in Unwrap(field.GetValue(null))) open.Enqueue((held, $"{type.Name}.{field.Name}"));
        while (open.TryDequeue(out var next))
        {
            if (ReferenceEquals(next.Holder, wanted)) return next.Way;
            if (!seen.Add(next.Holder)) continue;
            foreach (var held in GetHeld(next.Holder)) open.Enqueue((held, $"{next.Way} > {held.GetType().Name}"));
        }

        return null;
    }

    private static IEnumerable<object> GetHeld(object holder)
    {
        if (holder is Array array) return array.Cast<object?>().SelectMany(Unwrap);
        return GetFields(holder.GetType()).SelectMany(field => Unwrap(field.GetValue(holder)));
    }

    /// <summary>Values hold others in their place, and what can't hold anything is of no interest.</summary>
    private static IEnumerable<object> Unwrap(object? value) =>
        value is null or string or MemberInfo || value.GetType().IsPrimitive || value.GetType().IsEnum ? []
        : value is ValueType ? GetHeld(value)
        : [value];

    private static IEnumerable<FieldInfo> GetFields(Type? type)
    {
        for (; type is not null; type = type.BaseType)
            foreach (var field in type.GetFields(Fields))
                if (!field.FieldType.IsPrimitive && !field.FieldType.IsPointer) yield return field;
    }
}
