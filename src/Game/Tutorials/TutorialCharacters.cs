namespace Brambleholt.Tutorials;

/// <summary>Names and faces of the advisors.</summary>
public static class TutorialCharacters
{
    private const string Woman = "wren";
    private const string Man = "alder";

    /// <summary>Whoever hasn't been chosen yet is Wren.</summary>
    public static ILocalizedString GetName(this TutorialCharacterType type) => Localization.Key($"character_{GetKey(type)}");

    /// <param name="mood">As in "joy" or "worry"; none for a calm face, "ring" for a small round picture.</param>
    public static Sprite GetPicture(this TutorialCharacterType type, string? mood = null) =>
        Sprites.Get(mood is null ? $"advisor/{GetKey(type)}" : $"advisor/{GetKey(type)}/{mood}");

    private static string GetKey(TutorialCharacterType type) => type == TutorialCharacterType.CharacterMale ? Man : Woman;
}
