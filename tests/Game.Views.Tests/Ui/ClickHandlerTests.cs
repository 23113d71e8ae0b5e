/*
 * Searches the compiled game module for click handlers that no code calls or turns into a
 * delegate. One pass over the method bodies collects a key for every method they name, another
 * collects the handlers by their names, and a handler whose key is not in the first set fails the
 * test. Both sides build their keys with GetKey, so they match only as long as they share it.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Brambleholt.Tests.Ui;

public sealed class ClickHandlerTests
{
    private static readonly Module Game = typeof(HUDView).Module;

    /// <summary>A button that nobody wired does nothing, and nobody notices.</summary>
    [Fact]
    public void Every_click_handler_is_wired_or_called()
    {
        var used = Game.GetTypes().SelectMany(AllMethods).SelectMany(GetCalls).ToHashSet();
        // An override is replaced by its base definition, because a virtual call usually names the
        // base method. Several overrides of one handler thus become one entry.
        var handlers = Game.GetTypes()
            .SelectMany(AllMethods)
            .Where(method => method.Name.StartsWith("On", StringComparison.Ordinal) && method.Name.EndsWith("Clicked", StringComparison.Ordinal) && !method.IsAbstract)
            .Select(method => method is MethodInfo { IsVirtual: true } overriding ? overriding.GetBaseDefinition() : method)
            .Distinct()
            .ToArray();
        // Without this, a change in naming that leaves no handlers to find would let the test pass
        // with nothing checked.
        Assert.NotEmpty(handlers);
        Assert.Empty(handlers.Where(handler => !used.Contains(GetKey(handler))).Select(handler => $"{handler.DeclaringType!.Name}.{handler.Name}"));
    }

    private static IEnumerable<MethodBase> AllMethods(Type type)
    {
        // DeclaredOnly lists a method at the type that declares it and not again at each subclass.
        // Constructors are added because buttons may be wired there.
        const BindingFlags all = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;
        return type.GetMethods(all).Concat<MethodBase>(type.GetConstructors(all));
    }

    /// <summary>Every method that is named after an instruction which calls one or makes a delegate of it.</summary>
    private static IEnumerable<string> GetCalls(MethodBase method)
    {
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        // Moves on by one byte, not by one instruction, so operand bytes are tried as well and
        // Resolve has to sort them out. The bound leaves room for a one-byte instruction and its
        // four-byte token.
        for (var i = 0; i + 4 < code.Length; i++)
        {
            // Instructions that load a method pointer take two bytes, 0xFE and then the low byte
            // of the opcode. Their token starts one byte later than that of a call and needs one
            // byte more.
            var isDelegate = code[i] == 0xFE && (code[i + 1] == (OpCodes.Ldftn.Value & 0xFF) || code[i + 1] == (OpCodes.Ldvirtftn.Value & 0xFF));
            if (!isDelegate && code[i] != OpCodes.Call.Value && code[i] != OpCodes.Callvirt.Value) continue;
            if (isDelegate && i + 5 >= code.Length) continue;
            if (Resolve(BitConverter.ToInt32(code, i + (isDelegate ? 2 : 1)), method) is { } called) yield return called;
        }
    }

    private static string? Resolve(int token, MethodBase from)
    {
        // Bytes that only look like an instruction name no method.
        if (token >> 24 is not (0x06 or 0x0A or 0x2B)) return null;
        try
        {
            // Tokens inside generic code may refer to type parameters, which can be resolved only
            // with the arguments of the surrounding type and method.
            var typeArguments = from.DeclaringType is { IsGenericType: true } type ? type.GetGenericArguments() : null;
            return Game.ResolveMethod(token, typeArguments, from.IsGenericMethod ? from.GetGenericArguments() : null) is { } called ? GetKey(called) : null;
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    private static string GetKey(MethodBase method)
    {
        // A constructed generic type is reduced to its definition, so that a call on one instance
        // matches the handler found in the type list. Parameters are left out, so overloads share
        // a key.
        var type = method.DeclaringType!;
        return $"{(type.IsGenericType ? type.GetGenericTypeDefinition() : type).FullName}.{method.Name}";
    }
}
