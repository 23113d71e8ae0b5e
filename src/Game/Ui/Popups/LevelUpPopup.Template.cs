namespace Brambleholt.Ui;

public sealed partial class LevelUpPopup
{
    public static readonly Template<LevelUpPopup> Template = new(() =>
    {
        var shell = new PopupShell("LevelUpPopup", 640f, 0f, "level_up_exclamation");
        shell.CloseButton.Node.SetActive(false);
        var level = Kit.Text(FontSize.Size80, TextStyleType.GoldSh);
        var rays = Kit.Rays(560f);
        var star = new Node("Level")
        {
            rays.Node.At(TextAnchor.MiddleCenter),
            new Node("Star", Kit.Icon("currency/XP")).Sized(184f, 184f).At(TextAnchor.MiddleCenter),
            new Node("Number", level).Sized(160f, 136f).At(TextAnchor.MiddleCenter, 0f, -6f),
        };
        var rewards = Kit.Row("Rewards", 16f);
        var unlocked = Kit.Row("Unlocked", 12f);
        var news = Kit.Column("News", 8f, new Node("Words", Kit.Text("new_in_the_shop", FontSize.Size22, TextStyleType.BrownDefault)), unlocked);
        var proceed = Kit.Button("Continue", ButtonStyleType.RectangleLargeRoundedGreen, "continue");
        shell.FitHeight(
            12f,
            star.Fixed(300f, 142f),
            rewards,
            news,
            Kit.ButtonRow(proceed.Node));
        var confetti = Kit.Particles("Confetti", UiParticleLooks.Confetti);
        shell.Root.Add(confetti.Node.At(TextAnchor.MiddleCenter, 0f, 80f));
        var popup = shell.Complete(new LevelUpPopup
        {
            Shell = shell,
            LevelText = level,
            RewardRow = rewards,
            UnlockedRow = unlocked,
            Rays = rays,
            Confetti = confetti,
        });
        proceed.Clicked += popup.OnContinueClicked;
        return popup;
    });
}
