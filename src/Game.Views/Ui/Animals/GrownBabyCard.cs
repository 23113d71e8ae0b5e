/*
 * Shows one baby on a stage with two answers beneath it: grow up, or stay small. The buttons only
 * raise events; whoever owns the card handles them. GrowUp matures the baby through its building,
 * and Refresh catches up with a decision made elsewhere. Both lead to Settle, which swaps the
 * buttons for a check mark, and whether that mark is active is how the card knows that it is
 * settled.
 */
namespace Brambleholt.Ui;

/// <summary>A baby that could be grown up, where it feels at home, and what may become of it.</summary>
public sealed class GrownBabyCard
{
    public const float Width = 218f;
    public const float Height = 378f;

    private const float StageHeight = 164f;
    private const float ButtonHeight = 58f;
    private const float PriceHeight = 92f;

    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.55f, 1.15f), new CurveKey(1f, 1f));

    private readonly Animal _baby;
    private readonly AnimalStage _stage = new() { ShowsAge = true };
    private readonly Tweener _grow;
    private readonly OMBButton _growUp = Kit.Button("GrowUp", ButtonStyleType.RectangleRoundedGreen, "grow_up", FontSize.Size22);
    private readonly CurrencyButton _staySmall = PriceButton.Build("StaySmall", "stay_small");
    private readonly Picture _sex = Kit.Icon();
    private readonly Node _done = new("Done", Kit.Icon("ui/sign/check"));

    public GrownBabyCard(Animal baby)
    {
        _baby = baby;
        // The tween moves the stage's Animal node, which stays when Show replaces the picture
        // inside it, so one tween serves baby and adult.
        _grow = Kit.PopIn(_stage.Animal, 0.6f, Spring, from: 0.55f);
        _stage.Node.Add(_grow);
        Show(baby.Properties);
        var name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        name.LocalizedString = baby.LocalizedGivenName;
        Node = new Node(baby.Name, Kit.Panel("card/common"))
        {
            _stage.Node.AlongTop(StageHeight, 10f, 10f, 10f),
            new Node("Sex", _sex).Sized(38f, 38f).At(TextAnchor.UpperLeft, 2f, -2f),
            new Node("Name", name).AlongTop(38f, StageHeight + 12f, 12f, 12f),
            _growUp.Node.AlongBottom(ButtonHeight, 14f + PriceHeight + 4f, 14f, 14f),
            _staySmall.Button.Node.AlongBottom(PriceHeight, 14f, 14f, 14f),
            _done.Sized(70f, 70f).At(TextAnchor.LowerCenter, 0f, 40f),
        }.Fixed(Width, Height);
        // IsSettled reads this node, so it has to start inactive, or GrowUp and Refresh would
        // return at once.
        _done.SetActive(false);
        _growUp.Clicked += () => GrowUpClicked?.Invoke();
        _staySmall.OnlyLeadsOn = true;
        _staySmall.Initialize(baby.MaturingModule?.MatureCost ?? Currency.Invalid, buttonStyleType: ButtonStyleType.RectangleRoundedBlue);
        _staySmall.Button.Clicked += () => StaySmallClicked?.Invoke();
    }

    public event Action? GrowUpClicked;

    public event Action? StaySmallClicked;

    public Node Node { get; }

    /// <summary>Nothing is left to decide.</summary>
    public bool IsSettled => _done.Active;

    /// <summary>Grown up, or not to be for a while.</summary>
    public void GrowUp(WarehouseManager warehouse)
    {
        // The button for all of them calls this on settled cards too; they must not mature twice.
        if (IsSettled) return;
        if (_baby.AssignedBuilding?.MatureAnimal(_baby, warehouse) is { } adult)
        {
            // Show comes first because it builds a new picture; a clip started before it would
            // play on the baby's. Without a building or an adult this is skipped, yet the card
            // still settles.
            Show(adult.Properties);
            _stage.Picture!.Player.Play("happy");
            _grow.PlayFromStart();
        }

        Settle();
    }

    /// <summary>It may have been settled in a window of its own. Who has grown up there has left its home as a baby.</summary>
    public void Refresh()
    {
        // A baby that still wants to grow up stays undecided. One without a maturing module passes
        // on and is settled.
        if (IsSettled || _baby.MaturingModule is { WantsToGrowUp: true }) return;
        // The adult is shown only if the baby has no building any more and its grown properties
        // are known; otherwise the baby's picture stays.
        if (_baby is { AssignedBuilding: null, GrownProperties: { } grown }) Show(grown);
        Settle();
    }

    private void Show(AnimalProperties animal)
    {
        _stage.Show(animal);
        _sex.Sprite = CategoryBadges.GetSign(animal);
    }

    private void Settle()
    {
        _done.SetActive(true);
        _growUp.Node.SetActive(false);
        _staySmall.Button.Node.SetActive(false);
    }
}
