using System.Globalization;
using Balance;
using Balance.Events;
using Balance.Records;

// Joins the balance data's sources into the one file that the game reads, and writes the store's list beside it: balance SOURCES OUTPUT.
// Sources are joined in the order of their names: texts as they stand, tables by the formulas for their kind.
// Joins the year's events into their calendar: balance events SOURCES OUTPUT.

// Numbers are written the same way wherever the game is built.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

if (args is not ([_, _] or ["events", _, _]))
{
    Console.Error.WriteLine("balance [events] SOURCES OUTPUT");
    return 2;
}

var (sources, target) = (args[^2], args[^1]);

try
{
    Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(target))!);
    if (args.Length == 3)
    {
        File.WriteAllText(target, EventCalendar.Join(sources));
        return 0;
    }

    var output = new Output();
    foreach (var file in Directory.GetFiles(sources, "*.*", SearchOption.TopDirectoryOnly).Order(StringComparer.Ordinal))
    {
        switch (Path.GetExtension(file))
        {
            case ".txt": Settings.Write(output, file); break;
            case ".tbl": Kinds.Write(output, file); break;
        }
    }

    File.WriteAllText(target, output.ToString());
    File.WriteAllText(Path.Combine(Path.GetDirectoryName(Path.GetFullPath(target))!, "brmh2.products.txt"), output.ProductsText);
    return 0;
}
catch (Exception exception) when (exception is SourceException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
