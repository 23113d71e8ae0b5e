using Balance;
using Balance.Records;

// Joins the balance data's sources into the one file that the game reads: balance SOURCES OUTPUT.
// Sources are joined in the order of their names: texts as they stand, tables by the formulas for their kind.
if (args is not [var sources, var target])
{
    Console.Error.WriteLine("balance SOURCES OUTPUT");
    return 2;
}

try
{
    var output = new Output();
    foreach (var file in Directory.GetFiles(sources, "*.*", SearchOption.TopDirectoryOnly).Order(StringComparer.Ordinal))
    {
        switch (Path.GetExtension(file))
        {
            case ".txt": Settings.Write(output, file); break;
            case ".tbl": Kinds.Write(output, file); break;
        }
    }

    Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(target))!);
    File.WriteAllText(target, output.ToString());
    return 0;
}
catch (Exception exception) when (exception is SourceException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
