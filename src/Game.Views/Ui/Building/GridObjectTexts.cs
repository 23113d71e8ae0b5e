namespace Brambleholt.Ui;

/// <summary>How the interface writes what it counts in the park.</summary>
public static class GridObjectTexts
{
    public static ILocalizedString OutOf(long value, long limit) =>
        Localization.Format(Localization.Key("teams.x_out_of_y"), Localization.Integer(value), Localization.Integer(limit));

    public static ILocalizedString ToLocalizedString(this GridSize size) => Localization.Format("{0}×{1}", Localization.Integer(size.U), Localization.Integer(size.V));

    /// <summary>How often it was improved, and how often it can be: a new building begins at nothing.</summary>
    public static ILocalizedString GetLevelText(this UpgradeBuildingModule module) => Localization.Format(Localization.Key("level_x"), OutOf(module.Level, module.MaxLevel));
}
