/*
 * Builds the popup of the player's park from top to bottom: a name field, the level and appeal,
 * and three statistics. The parts are made first, then laid out in the shell, and at last handed
 * to the popup, whose other half fills them with values.
 */
namespace Brambleholt.Ui;

public sealed partial class ZooEntrancePopup
{
    public static readonly Template<ZooEntrancePopup> Template = new(() =>
    {
        var shell = new PopupShell("ZooEntrancePopup", 680f, 0f, "your_park");
        var name = Kit.Field("Name", "my_park");
        name.CharacterLimit = IslandsManager.MaxZooNameCharacters;
        var level = Kit.Text(FontSize.Size30, TextStyleType.BrownSh);
        var appeal = Kit.ProgressBar("Appeal", "pink", TextFormat.CurrentAndMax);
        // The text key fixes the label now, so later only icon and numbers need to be shown.
        var profit = StatisticView.Build("Profit", "profit_amount");
        var capacity = StatisticView.Build("Capacity", "profit_storage");
        var guests = StatisticView.Build("Guests", "guests_capital");
        // The heart, gap and bar take 64 + 10 + 404 = 478, in line with the 480 of the name field.
        shell.FitHeight(
            14f,
            name.Node.Fixed(480f, 60f),
            Kit.Row(
                "Fame", 10f,
                new Node("Heart", Kit.Icon("currency/Appeal")) { new Node("Level", level).Filling() }.Fixed(64f, 64f),
                appeal.Node.Fixed(404f, 44f)),
            profit.Node, capacity.Node, guests.Node);
        return shell.Complete(new ZooEntrancePopup
        {
            Shell = shell,
            NameField = name,
            ParkLevelText = level,
            AppealBar = appeal,
            ProfitView = profit,
            CapacityView = capacity,
            GuestsView = guests,
        });
    });
}
