namespace Brambleholt.Data;

/// <summary>JSON in which 5 is an integer and 5.0 is not.</summary>
public static class Json
{
    /// <summary>None for a text that is not JSON.</summary>
    public static object? Deserialize(string? json) => new JsonReader(json, wholeNumbers: true).TryRead(out var value) ? value : null;
}
