/*
 * Writes a level into its label as a localized whole number.
 */
namespace Brambleholt.Ui;

public sealed class LevelLabelView : Component
{
    public required OMBText LevelLabel { get; init; }

    public void Initialize(int level) => LevelLabel.LocalizedString = Localization.Integer(level);
}
