namespace Brambleholt.Ui;

public sealed partial class ZooEntrancePopup
{
    private const float FactsWidth = 480f;

    public ZooEntrancePopup() : base(new PopupShell("ZooEntrancePopup", 880f, 0f, "your_park"))
    {
        NameField.CharacterLimit = IslandsManager.MaxZooNameCharacters;
        // Each letter counts: the game may be closed over the open window.
        NameField.TextChanged += name =>
        {
            if (name != Game.IslandsManager.ZooName) Game.IslandsManager.SetZooName(name);
        };
        // What is counted there.
        AppealBar.Node.Add(new Node("Heart", Kit.Icon("currency/Appeal")).Sized(56f, 56f).At(TextAnchor.MiddleLeft, -8f, 2f).AtReadingSide());
        var info = Kit.SignButton("Info", ButtonStyleType.InfoButton, "info", 48f);
        info.Clicked += () => PopupManager.RequestInActiveSequence(new ZooEntranceInfoPopupRequest());
        AppealBar.Node.Add(info.Node.At(TextAnchor.MiddleRight, 8f).AtReadingSide());
        var preview = new Node("Preview", Kit.Panel("card/common"))
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(),
            new Node("Picture", Picture).Filling(14f, 20f, 14f, 14f),
            new Node("Heart", Kit.Icon("currency/Appeal")) { new Node("Level", ParkLevelText).Filling(18f, 10f, 18f, 10f) }.Sized(96f, 96f).At(TextAnchor.LowerCenter, 0f, -18f),
        };
        Shell.FitHeight(
            0f,
            Kit.Row(
                "Park", 26f,
                preview.Fixed(270f, 320f).Flexible(width: -1f, height: 1f),
                Kit.Column("Facts", 10f, NameField.Node.Fixed(FactsWidth, 60f), AppealBar.Node.Fixed(FactsWidth, 44f), ProfitView.Node, CapacityView.Node, GuestsView.Node)));
    }
}
