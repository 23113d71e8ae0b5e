namespace Engine.Host.Driving;

/// <summary>Values of the running game that a script may print and test, by name.</summary>
public sealed class Probes
{
    private readonly Dictionary<string, Func<object?>> _values = new(StringComparer.OrdinalIgnoreCase);

    public IEnumerable<string> Names => _values.Keys.Order(StringComparer.OrdinalIgnoreCase);

    public Probes Add(string name, Func<object?> value)
    {
        _values[name] = value;
        return this;
    }

    public string Read(string name) =>
        _values.TryGetValue(name, out var value)
            ? Convert.ToString(value(), System.Globalization.CultureInfo.InvariantCulture) ?? "none"
            : throw new ScriptException($"There is no value '{name}'. There are: {string.Join(", ", Names)}.");
}

/// <summary>The script asked for what can't be, or what it asserted doesn't hold.</summary>
public sealed class ScriptException(string message) : Exception(message);
