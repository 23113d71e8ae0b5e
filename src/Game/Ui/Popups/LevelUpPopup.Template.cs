/*
 * Builds the window of LevelUpPopup: star with level, row of unlocked cards, Continue button and
 * confetti. Sizes are only provisional here, because Show fits the window and the scroll area to
 * the number of cards on each opening.
 */
namespace Brambleholt.Ui;

public sealed partial class LevelUpPopup
{
    private const float CardSpacing = 14f;

    /// <summary>Tags hang over the cards' edges.</summary>
    private const float Overhang = 14f;

    public static readonly Template<LevelUpPopup> Template = new(() =>
    {
        var shell = new PopupShell("LevelUpPopup", SmallestWidth, 0f, "level_up_exclamation");
        shell.CloseButton.Node.SetActive(false);
        var level = Kit.Text(FontSize.Size80, TextStyleType.GoldSh);
        var rays = Kit.Rays(620f);
        var star = new Node("Level")
        {
            rays.Node.At(TextAnchor.MiddleCenter),
            new Node("Star", Kit.Icon("currency/XP")).Sized(206f, 206f).At(TextAnchor.MiddleCenter),
            new Node("Number", level).Sized(170f, 136f).At(TextAnchor.MiddleCenter, 0f, -8f),
        };
        // The insets leave room for the tags, which the scroll area would otherwise cut off. Show
        // adds the same amounts to the area's size, so change both together.
        var (area, unlocked) = Kit.ScrollRow("Unlocked", CardSpacing, new Insets(Overhang, 4f, Overhang, Overhang));
        // This column is the area's parent, which Show switches off when nothing is unlocked; the
        // heading goes with it.
        var news = Kit.Column("News", 4f, new Node("Words", Kit.Text("new_in_the_shop", FontSize.Size30, TextStyleType.BrownDefault)), area);
        var proceed = Kit.Button("Continue", ButtonStyleType.RectangleLargeRoundedGreen, "continue");
        shell.FitHeight(12f, star.Fixed(300f, 176f), news, Kit.ButtonRow(proceed.Node));
        var confetti = Kit.Particles("Confetti", UiParticleLooks.Confetti);
        shell.Root.Add(confetti.Node.At(TextAnchor.MiddleCenter, 0f, 80f));
        var popup = shell.Complete(new LevelUpPopup
        {
            Shell = shell,
            LevelText = level,
            UnlockedArea = area,
            UnlockedRow = unlocked,
            ContinueButton = proceed,
            Rays = rays,
            Confetti = confetti,
        });
        proceed.Clicked += popup.OnContinueClicked;
        return popup;
    });
}
