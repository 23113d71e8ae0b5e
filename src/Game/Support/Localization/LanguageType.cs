namespace Brambleholt.Support;

/// <summary>The names of the members are the names of the text tables.</summary>
[Flags]
public enum LanguageType
{
    English = 1 << 0,
    German = 1 << 1,
    French = 1 << 2,
    Russian = 1 << 3,
    Italian = 1 << 4,
    Portugese = 1 << 5,
    Spanish = 1 << 6,
    Turkish = 1 << 7,
    Dutch = 1 << 8,
    Norwegian = 1 << 9,
    Swedish = 1 << 10,
    Danish = 1 << 11,
    Japanese = 1 << 12,
    Chinese_Simplified = 1 << 13,
    Chinese_Traditional = 1 << 14,
    Thai = 1 << 15,
    Korean = 1 << 16,
    Arabic = 1 << 17,
    Farsi = 1 << 18,
    Filipino = 1 << 19,
    Indonesian = 1 << 20,
    Malay = 1 << 21,
    Polish = 1 << 22,
    Vietnamese = 1 << 23,
    Hindi = 1 << 24,
}

[Flags]
public enum CultureFlags
{
    None = 0,

    /// <summary>Digits are written in their eastern forms.</summary>
    ArabicFixer = 1,

    /// <summary>Digits are written in their Persian forms.</summary>
    RtlFix = 2,

    /// <summary>Nouns keep their capital letter inside a sentence.</summary>
    CapitalNouns = 4,
    All = -1,
}
