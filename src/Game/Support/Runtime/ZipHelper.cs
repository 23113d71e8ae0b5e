/*
 * Writes or reads a zip archive held in a memory stream, and the factory method chosen decides
 * which. After CreateNew, call Add for each file and then Complete once for the finished bytes.
 * After Read, GetString and GetBytes find entries by their full name through Open.
 */
using System.IO.Compression;
using System.Text;

namespace Brambleholt.Support;

/// <summary>An archive of files, in memory.</summary>
public sealed class ZipHelper : IDisposable
{
    private readonly MemoryStream _stream;
    private readonly ZipArchive _zipArchive;

    private ZipHelper(MemoryStream stream, ZipArchiveMode mode)
    {
        _stream = stream;
        _zipArchive = new ZipArchive(stream, mode, leaveOpen: true);
    }

    public static ZipHelper CreateNew() => new(new MemoryStream(), ZipArchiveMode.Create);

    public static ZipHelper Read(byte[] data) => new(new MemoryStream(data), ZipArchiveMode.Read);

    public void Add(string fileName, string content) => Add(fileName, Encoding.UTF8.GetBytes(content));

    public void Add(string fileName, byte[] content)
    {
        // An archive being created allows one open entry at a time, so this one must be closed
        // before the next Add.
        using var entry = _zipArchive.CreateEntry(fileName).Open();
        entry.Write(content);
    }

    public string GetString(string fileName)
    {
        using var reader = new StreamReader(Open(fileName));
        return reader.ReadToEnd();
    }

    public byte[] GetBytes(string fileName)
    {
        using var entry = Open(fileName);
        using var bytes = new MemoryStream();
        entry.CopyTo(bytes);
        return bytes.ToArray();
    }

    /// <summary>Closes the archive and answers what it is made of.</summary>
    public byte[] Complete()
    {
        // Disposing writes the archive's directory, without which the bytes can't be read as a
        // zip. Nothing can be added afterwards, but a later Dispose does no harm.
        _zipArchive.Dispose();
        return _stream.ToArray();
    }

    public void Dispose() => _zipArchive.Dispose();

    private Stream Open(string fileName) =>
        _zipArchive.GetEntry(fileName)?.Open() ?? throw new InvalidDataException($"No '{fileName}' was found");
}
