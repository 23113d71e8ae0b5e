using System.Globalization;
using System.Text;

namespace Balance;

/// <summary>The joined file while it grows. A key may be set once.</summary>
internal sealed class Output
{
    private readonly StringBuilder _text = new();
    private readonly StringBuilder _products = new("version = 1\n");
    private readonly Dictionary<string, (string File, int Line)> _keys = [];
    private readonly HashSet<string> _overridden = [];

    /// <summary>The store's list, which a server can replace: it is a file of its own.</summary>
    public string ProductsText => _products.ToString();

    /// <summary>What one of a thing costs singly, in gold.</summary>
    public Dictionary<string, double> SinglePrices { get; } = [];

    public override string ToString() => _text.ToString();

    public void SetProduct(string product, string field, string value) => _products.Append(product).Append('.').Append(field).Append(" = ").Append(value).Append('\n');

    /// <summary>Says where the lines that follow come from: whoever finds a fault in the joined file must know where to mend it.</summary>
    public void NameSource(string file, int line) => _text.Append(CultureInfo.InvariantCulture, $"# {Path.GetFileName(file)}({line})\n");

    /// <summary>Takes a row's own settings; what the formulas say for these keys is then left out.</summary>
    public void Override(Row row)
    {
        foreach (var (key, value) in row.Overrides)
        {
            var path = row.IsMany ? key : $"{row.Key}.{key}";
            Set(row.File, row.Line, path, value);
            _overridden.Add(path);
        }
    }

    public void Set(string file, int line, string key, string value)
    {
        if (_overridden.Remove(key)) return;
        if (!_keys.TryAdd(key, (file, line)))
            throw new SourceException(file, line, $"'{key}' is already set in {_keys[key].File}({_keys[key].Line}).");
        _text.Append(key).Append(" = ").Append(value).Append('\n');
    }

    public Section Begin(Row row, string type, string? path = null) => new(this, row, path ?? row.Key, type);
}

/// <summary>One thing of the game in the joined file, with the sections inside it.</summary>
internal sealed class Section
{
    private readonly Output _output;
    private readonly Row _row;
    private readonly string _path;

    public Section(Output output, Row row, string path, string type)
    {
        (_output, _row, _path) = (output, row, path);
        Set("type", type);
    }

    public void Set(string key, string value) => _output.Set(_row.File, _row.Line, $"{_path}.{key}", value);

    public void Set(string key, double value) => Set(key, value.ToString("0.######", CultureInfo.InvariantCulture));

    public void Set(string key, bool value) => Set(key, value ? "true" : "false");

    public void SetCurrency(string key, string currency, long amount) => Set(key, amount > 0 ? $"{currency},{amount}" : "empty");

    public void SetList(string key, IEnumerable<string> values, char separator = ',') => Set(key, $"[{string.Join(separator, values)}]");

    public Section Begin(string name, string type) => new(_output, _row, $"{_path}.{name}", type);
}
