/*
 * Gives the template a function that builds the park's window as one page without tabs. It first
 * makes the views, then places them in the shell, and at last hands the same objects to the
 * popup's properties. What the popup later writes into a property therefore appears in the tree.
 */
namespace Brambleholt.Ui;

public sealed partial class ZooEntrancePopup
{
    private const float FactsWidth = 480f;

    /// <summary>
    /// The field is static, but shell and views are made inside the function, so two windows built
    /// by it share none of them.
    /// </summary>
    public static readonly Template<ZooEntrancePopup> Template = new(() =>
    {
        var shell = new PopupShell("ZooEntrancePopup", 880f, 0f, "your_park");
        var name = Kit.Field("Name", "my_park");
        name.CharacterLimit = IslandsManager.MaxZooNameCharacters;
        var picture = Kit.Icon();
        var level = Kit.Text(FontSize.Size40, TextStyleType.BordeauxSh, minSize: FontSize.Size22);
        var appeal = Kit.ProgressBar("Appeal", "pink", TextFormat.CurrentAndMax);
        // What is counted there.
        appeal.Node.Add(new Node("Heart", Kit.Icon("currency/Appeal")).Sized(56f, 56f).At(TextAnchor.MiddleLeft, -8f, 2f).AtReadingSide());
        var profit = StatisticView.Build("Profit", "profit_amount");
        var capacity = StatisticView.Build("Capacity", "profit_storage");
        var guests = StatisticView.Build("Guests", "guests_capital");
        var preview = new Node("Preview", Kit.Panel("card/common"))
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(),
            new Node("Picture", picture).Filling(14f, 20f, 14f, 14f),
            new Node("Heart", Kit.Icon("currency/Appeal")) { new Node("Level", level).Filling(18f, 10f, 18f, 10f) }.Sized(96f, 96f).At(TextAnchor.LowerCenter, 0f, -18f),
        };
        // The preview of 270, the gap of 26 and the facts make 776, within the shell's 880.
        shell.FitHeight(
            0f,
            Kit.Row(
                "Park", 26f,
                preview.Fixed(270f, 320f).Flexible(width: -1f, height: 1f),
                Kit.Column("Facts", 10f, name.Node.Fixed(FactsWidth, 60f), appeal.Node.Fixed(FactsWidth, 44f), profit.Node, capacity.Node, guests.Node)));
        // A view that is placed above but not handed over here would be seen, yet the popup
        // couldn't fill it.
        return shell.Complete(new ZooEntrancePopup
        {
            Shell = shell,
            Picture = picture,
            NameField = name,
            ParkLevelText = level,
            AppealBar = appeal,
            ProfitView = profit,
            CapacityView = capacity,
            GuestsView = guests,
        });
    });
}
