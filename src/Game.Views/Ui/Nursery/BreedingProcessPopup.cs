/*
 * Shows a breeding pair with its chance of a baby, the payments that raise the chance and the
 * price of starting, and after the start a timer. Opening subscribes to the process's two events,
 * and Release undoes that. The start and increase buttons only make requests of the slot or the
 * process; the display follows when an event leads back to Show, which reads everything afresh.
 * Once the process is ready to reveal, the popup closes and passes the slot on to the birth popup.
 * PartnerView draws either parent.
 */
namespace Brambleholt.Ui;

/// <summary>A pair, how likely they are to have a baby, and what would help. Once they have begun, how long it takes.</summary>
public sealed class BreedingProcessPopup : Popup<BreedingProcessPopupRequest>
{
    private const float StageWidth = 270f;
    private const float StageHeight = 320f;

    private readonly CurrencyButton _speedUp = PriceButton.Build("SpeedUp", "finish_now");
    private readonly Node _timer;
    /// <summary>
    /// Position of the chosen father in Request.Mates. Opening sets it to 0 without choosing a
    /// father, so stepping counts from the first mate in the list.
    /// </summary>
    private int _mate;

    public BreedingProcessPopup() : base(new PopupShell("BreedingProcessPopup", 1020f, 0f, "breeding_title"))
    {
        Increases = Kit.Row("Increases", 12f);
        // Has to come before the row below, which takes its bar and film button from this view.
        // The speed-up button is handed to the view and also laid out in that row.
        TimerView = UpspeedableProcessView.Build(_speedUp);
        _timer = Kit.Row("Timer", 20f, TimerView.ProgressBar.Node.Fixed(360f, 44f), TimerView.Film.Button.Node, _speedUp.Button.Node);
        var hopes = Kit.Column("Hopes", 8f, Dial.Node, new Node("Better", IncreaseText).Preferring(330f, 50f), Increases);
        Previous.Clicked += () => ChooseMate(-1);
        Next.Clicked += () => ChooseMate(1);
        Start.Button.Clicked += OnStartClicked;
        NoRoom.LocalizedString = Localization.Key("no_habitat_available");
        Shell.FitHeight(
            14f,
            Kit.Row("Pair", 22f, Mother.Node, hopes, Father.Node.With(
                Previous.Node.At(TextAnchor.MiddleLeft, -20f, 20f), Next.Node.At(TextAnchor.MiddleRight, 20f, 20f))),
            new Node("NoRoom", NoRoom),
            Kit.ButtonRow(Start.Button.Node, _timer));
        Shell.AddPurse();
    }

    public PartnerView Mother { get; } = new("Mother", StageWidth, StageHeight);

    public PartnerView Father { get; } = new("Father", StageWidth, StageHeight);

    public ChanceDial Dial { get; } = new();

    public OMBText IncreaseText { get; } = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    /// <summary>Each pays for better chances.</summary>
    public Node Increases { get; }

    /// <summary>The player knows before he pays.</summary>
    public OMBText NoRoom { get; } = Kit.Text(FontSize.Size22, TextStyleType.RedDefault, minSize: FontSize.Size18);

    public PricesButton Start { get; } = new("Start", "breeding_start");

    public UpspeedableProcessView TimerView { get; }

    public OMBButton Previous { get; } = Kit.SignButton("Previous", ButtonStyleType.BackButton, "back", 56f);

    public OMBButton Next { get; } = Kit.SignButton("Next", ButtonStyleType.BackButton, "next", 56f);

    public override string AnalyticsScreenName => "breeding_process";

    private BreedingProcess Process => Request.Process;

    public void OnStartClicked()
    {
        // The sound is played only if the slot accepts the start. Redrawing is left to
        // OnStateChanged.
        if (Request.Slot.TryStart(Process)) AudioManager.PlayClip(Clip.CollectAppeal);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        _mate = 0;
        Mother.Show(Process.Mother);
        Father.Show(Process.Father);
        // Sets the heart to the chance at once; climbing is kept for an increase that happens
        // while the player watches.
        Dial.Show(Process.Chance);
        Process.ChanceIncreasedEvent += OnChanceIncreased;
        Process.StateChangedEvent += OnStateChanged;
        // The purse shows cash and the currency of every payment that can raise the chance.
        Shell.Purse!.Show([CurrencyType.Cash, .. Process.Option.IncreaseChanceCostOptions.Select(static cost => cost.ToCurrencyType())]);
        Show();
    }

    protected override void Release()
    {
        // Process is read through Request, so this must run while Request is still the one from
        // the opening; otherwise the handlers would stay on the old process.
        Process.ChanceIncreasedEvent -= OnChanceIncreased;
        Process.StateChangedEvent -= OnStateChanged;
        TimerView.Deinitialize();
    }

    private void OnChanceIncreased()
    {
        // Only sets the target. The dial then moves by 0.35 per second, so going from 0.5 to 0.675
        // takes half a second.
        Dial.ClimbTo(Process.Chance);
        Show();
    }

    /// <summary>Who has waited to the end is shown at once what came of it.</summary>
    private void OnStateChanged()
    {
        // Any change short of the end, such as the start, only needs a redraw.
        if (!Process.IsReadyToReveal)
        {
            Show();
            return;
        }

        // Taken out before closing, so that the reveal doesn't depend on Request after the popup
        // has gone.
        var slot = Request.Slot;
        OnCloseClicked();
        BirthPopupRequest.Reveal(slot, Game);
    }

    private void Show()
    {
        // Another father can be chosen only before the start, and only if there is more than one.
        var (process, hasChoice) = (Process, !Process.HasBegun && Request.Mates.Count > 1);
        Previous.Node.SetActive(hasChoice);
        Next.Node.SetActive(hasChoice);
        // The increase is rounded to a whole percentage, halves to the even number: 0.15 reads as
        // 15 and 0.125 as 12. When no increase is possible, the text gives the reason: a first of
        // its species with an empty price, or else a certain outcome.
        IncreaseText.LocalizedString = process.CanIncreaseChance ? Localization.Format(
                Localization.Key("increase_chance_by_0"),
                Localization.Format(
                    Localization.Key("plus_percentage"),
                    Localization.Integer((int)MathF.Round(process.ChanceIncrease * 100f))))
            : Localization.Key(process.IsFirstOfSpecies && process.Price.IsEmpty() ? "breeding_first_of_species" : "breeding_certain");
        // Built anew each time, since an increase may have been the last one possible, and then
        // the row has to stay empty.
        foreach (var old in Increases.Children.ToArray()) old.Destroy();
        if (process.CanIncreaseChance)
            foreach (var cost in process.Option.IncreaseChanceCostOptions) Increases.Add(BuildIncrease(cost));
        Start.Button.Node.SetActive(!process.HasBegun);
        var baby = process.Mother.SpeciesProperties.Animals.FirstOrDefault(static animal => animal.IsBaby);
        // Appears when the species has a baby animal but no family home is found for it. It is a
        // notice only and leaves the start button as it is.
        NoRoom.Node.SetActive(baby is not null && Game.HabitatGridObjectsManager.FindFamilyHome(baby, [process.Mother.UniqueIdentifier]) is null);
        _timer.SetActive(process.Timer is not null);
        if (process.Timer is { } timer)
        {
            // The callback is empty because OnStateChanged deals with the end of the process.
            // Release calls the matching Deinitialize.
            TimerView.Initialize(timer, static () => { }, Game);
        }
        else if (!process.HasBegun)
        {
            Start.Action.LocalizedString = Localization.Format(
                Localization.Key("x_colon_y"),
                Localization.Key("breeding_start"),
                Localization.TimeSpan(TimeSpan.FromSeconds(process.Option.BreedingDurationInSeconds), hidePartWhenZero: true));
            // The price is passed as a function, so it is added up from the process's current
            // values whenever the button asks: the option's breeding cost plus the process's own
            // price.
            Start.Show(() => (new Currencies(process.Option.BreedingCost) + process.Price)!, Game.GameState);
        }
    }

    private Node BuildIncrease(Currency cost)
    {
        var button = PriceButton.Build(cost.Name);
        button.Initialize(cost);
        button.Watch(Game.GameState);
        // The result isn't looked at here; a successful increase reports back through
        // ChanceIncreasedEvent.
        button.Button.Clicked += () => Process.TryIncreaseChance(cost);
        return button.Button.Node.Preferring(156f, 66f);
    }

    private void ChooseMate(int step)
    {
        // Adding the count keeps the sum from going negative, as % in C# keeps the sign: with
        // three mates, a step back from 0 gives (0 - 1 + 3) % 3 = 2. An empty list would divide by
        // zero, but the arrows are shown only for two mates or more.
        _mate = (_mate + step + Request.Mates.Count) % Request.Mates.Count;
        Process.ChooseFather(Request.Mates[_mate]);
        Father.Show(Process.Father);
    }
}

/// <summary>One of a pair, in its landscape, with its name below.</summary>
public sealed class PartnerView
{
    private readonly AnimalStage _stage = new();
    private readonly OMBText _name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly Picture _sex = Kit.Icon();

    public PartnerView(string name, float width, float height) =>
        Node = new Node(name, Kit.Panel("card/common"))
        {
            _stage.Node.Filling(10f, 56f, 10f, 10f),
            new Node("Name", _name).AlongBottom(44f, 8f, 50f, 12f),
            new Node("Sex", _sex).Sized(38f, 38f).At(TextAnchor.LowerLeft, 12f, 10f),
        }.Fixed(width, height);

    public Node Node { get; }

    /// <summary>
    /// Changes the picture, name and sign in place, so the same view can be used again for each
    /// father the player steps to.
    /// </summary>
    public void Show(Animal animal)
    {
        _stage.Show(animal);
        _name.LocalizedString = animal.LocalizedGivenName;
        _sex.Sprite = CategoryBadges.GetSign(animal.Properties);
    }
}
