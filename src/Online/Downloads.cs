using System.Text.Json.Serialization;

namespace Brambleholt.Online;

/// <summary>The looks of events that a server has.</summary>
public sealed record LookManifest([property: JsonPropertyName("_assets")] IReadOnlyList<LookVersion> Looks);

public sealed record LookVersion([property: JsonPropertyName("_key")] string Key, [property: JsonPropertyName("_version")] int Version);

/// <summary>What is written and shown of an event, as the file of a look lists it.</summary>
public sealed record LookContent(IReadOnlyDictionary<string, LookText> Texts, IReadOnlyDictionary<string, LookImage> Images);

public sealed record LookText(string Text, IReadOnlyList<string>? TextParameters = null);

/// <param name="ImagePath">The picture's name in the same file.</param>
public sealed record LookImage(string ImagePath);

/// <summary>By which a game sees whether it has got all of a pack, and nothing else.</summary>
public sealed record PackDescription(long Size, string Sha256);
