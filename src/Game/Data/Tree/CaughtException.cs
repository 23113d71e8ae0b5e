namespace Brambleholt.Data;

/// <summary>A value could not be written; the message names the innermost one that failed.</summary>
public sealed class CaughtException(object? value, Exception cause)
    : Exception($"SerializeObject exception of object of type {value?.GetType().Name ?? "null"}", cause);
