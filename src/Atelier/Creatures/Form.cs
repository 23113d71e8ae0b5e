namespace Atelier.Creatures;

/// <summary>Sex and age, which change more than the size.</summary>
public enum Form
{
    Male,
    Female,
    BabyMale,
    BabyFemale,
}

internal static class Forms
{
    public static bool IsYoung(this Form form) => form >= Form.BabyMale;

    public static bool IsFemale(this Form form) => form is Form.Female or Form.BabyFemale;

    /// <summary>What belongs to each: a colour, or a measure.</summary>
    public static T Pick<T>(this Form form, T male, T female, T young) => form.IsYoung() ? young : form == Form.Female ? female : male;

    /// <summary>The size of females beside that of the others.</summary>
    public static float Female(this Form form, float size) => form == Form.Female ? size : 1f;
}
