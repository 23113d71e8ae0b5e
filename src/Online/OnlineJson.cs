using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Brambleholt.Online;

/// <summary>
/// How game and server write and read what they tell each other. Whoever answers may be broken, or mean harm: what must be there is there,
/// or the whole reply is none.
/// </summary>
public static class OnlineJson
{
    public static JsonSerializerOptions Options { get; } = new()
    {
        PropertyNameCaseInsensitive = true,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { CloseGaps } },
    };

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    /// <exception cref="FormatException">It isn't what was asked for.</exception>
    public static T? Read<T>(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, Options);
        }
        catch (JsonException exception)
        {
            throw new FormatException(exception.Message, exception);
        }
    }

    /// <summary>No list and no table of ours has empty places, but nothing in a reply's form forbids them.</summary>
    private static void CloseGaps(JsonTypeInfo type)
    {
        if (type.Kind == JsonTypeInfoKind.Enumerable) type.OnDeserialized = static read =>
        {
            if (read is not IList { IsFixedSize: false } list) return;
            for (var i = list.Count - 1; i >= 0; i--)
                if (list[i] is null) list.RemoveAt(i);
        };
        else if (type.Kind == JsonTypeInfoKind.Dictionary) type.OnDeserialized = static read =>
        {
            if (read is not IDictionary { IsFixedSize: false } table) return;
            foreach (var key in table.Keys.Cast<object>().Where(key => table[key] is null).ToArray()) table.Remove(key);
        };
    }
}
