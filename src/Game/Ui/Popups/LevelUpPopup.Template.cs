namespace Brambleholt.Ui;

public sealed partial class LevelUpPopup
{
    public static readonly Template<LevelUpPopup> Template = new(() =>
    {
        var shell = new PopupShell("LevelUpPopup", 640f, 0f, "level_up_exclamation");
        shell.CloseButton.Node.SetActive(false);
        var level = Kit.Text(FontSize.Size80, TextStyleType.GoldSp);
        var rays = Kit.Rays(560f);
        var star = new Node("Level")
        {
            rays.Node.At(TextAnchor.MiddleCenter),
            new Node("Star", Kit.Icon("currency/XP")).Sized(230f, 230f).At(TextAnchor.MiddleCenter),
            new Node("Number", level).Sized(160f, 136f).At(TextAnchor.MiddleCenter, 0f, -6f),
        };
        var rewards = Kit.Row("Rewards", 16f);
        var proceed = Kit.Button("Continue", ButtonStyleType.RectangleLargeRoundedGreen, "continue");
        shell.FitHeight(
            16f,
            star.Fixed(300f, 220f),
            new Node("Words", Kit.Text("level_up_reward", FontSize.Size30, TextStyleType.BrownDefault)),
            rewards,
            Kit.ButtonRow(proceed.Node));
        var confetti = Kit.Particles("Confetti", UiParticleLooks.Confetti);
        shell.Root.Add(confetti.Node.At(TextAnchor.MiddleCenter, 0f, 80f));
        var popup = shell.Complete(new LevelUpPopup { Shell = shell, LevelText = level, RewardRow = rewards, Rays = rays, Confetti = confetti });
        proceed.Clicked += popup.OnContinueClicked;
        return popup;
    });

    private static Node BuildReward(Currency currency)
    {
        var amount = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var icon = Kit.Icon();
        var view = new CurrencyView { Icon = icon, AmountText = amount, CurrencyAmountFormatting = CurrencyAmountFormatting.PlusAmount };
        var card = new Node(currency.Name, Kit.Panel("card/plain"), view)
        {
            new Node("Icon", icon).Sized(72f, 72f).At(TextAnchor.UpperCenter, 0f, -14f),
            new Node("Amount", amount).AlongBottom(34f, 12f, 8f, 8f),
        };
        view.Initialize(currency);
        return card.Fixed(130f, 138f);
    }
}
