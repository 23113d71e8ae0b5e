/*
 * Turns the properties text into a tree of sections: LoadProperties fetches the text, and
 * ParsePropertyFileFormat adds it line by line to a root and then lays the providers' overrides
 * over it.
 */
namespace Brambleholt.Data;

/// <summary>Reads the one file that holds every number of the game.</summary>
public static class PropertiesFileParser
{
    public const string PropertiesFileName = "brmh2.objects.properties";

    public static PropertyDictionary LoadProperties(IReadOnlyList<IPropertyOverrideProvider>? propertyOverrideProviders) =>
        ParsePropertyFileFormat(
            Resources.TryReadText(PropertiesFileName)
            ?? throw new FileNotFoundException($"Unable to load properties file: {PropertiesFileName}"),
            propertyOverrideProviders);

    /// <summary>"key = value" lines; a line that begins with "#", and one without "=", says nothing.</summary>
    public static PropertyDictionary ParsePropertyFileFormat(string text, IReadOnlyList<IPropertyOverrideProvider>? propertyOverrideProviders = null)
    {
        var root = new PropertyDictionary("Root", "");
        foreach (var range in text.AsSpan().Split('\n'))
        {
            var line = text.AsSpan(range);
            if (line.Length == 0 || line[0] == '#') continue;
            var equals = line.IndexOf('=');
            // The first "=" parts key from value, so "a = b=c" gives "b=c". Trim also takes off
            // the "\r" of Windows line ends.
            if (equals > 0) root.AddProperty(line[..equals].Trim().ToString(), line[(equals + 1)..].Trim().ToString());
        }

        // Must follow the whole file, since an override is taken only for a key that exists
        // already.
        foreach (var provider in propertyOverrideProviders ?? []) root.AddPropertyOverrides(provider);
        return root;
    }
}
