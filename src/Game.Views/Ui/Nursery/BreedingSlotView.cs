/*
 * Draws one room of the nursery according to the state of its breeding slot. The constructor
 * subscribes Show to the slot's state event and calls it once; from then on, a change of state
 * clears the content and builds it again. Show picks the picture, the words, the button and what a
 * click does, and Fill lays them out. Clicks go to the slot, to BabyHome or to another popup, and
 * don't redraw anything themselves. While a pair is waiting, a Countdown keeps the bar moving.
 */
namespace Brambleholt.Ui;

/// <summary>A room of the nursery, and the one thing that can be done there now.</summary>
public sealed class BreedingSlotView : Component
{
    /// <summary>
    /// Public because the nursery popup works out its own width from it and the number of rooms.
    /// </summary>
    public const float Width = 280f;
    private const float Height = 420f;
    private const float PictureHeight = 216f;

    private readonly BreedingSlot _slot;
    private readonly Game _game;
    /// <summary>
    /// Holds whatever depends on the state. Show replaces only its children, so the frame around it
    /// and this component live on.
    /// </summary>
    private readonly Node _content = new Node("Content").Filling();

    public BreedingSlotView(BreedingSlot slot, Game game)
    {
        (_slot, _game) = (slot, game);
        // The view is passed in as a component of the new node, which is why the node itself
        // needn't be kept.
        _ = new Node(slot.Identifier, Kit.Panel("card/common"), this) { _content }.Fixed(Width, Height);
        slot.StateChangedEvent += Show;
        Show();
    }

    public BreedingSlot Slot => _slot;

    /// <summary>The one thing.</summary>
    public OMBButton? ActionButton { get; private set; }

    /// <summary>
    /// The slot belongs to the building and outlives this view, which goes when the popup closes.
    /// Without this line the slot would go on calling Show on a destroyed view.
    /// </summary>
    protected override void OnDestroy() => _slot.StateChangedEvent -= Show;

    private void Show()
    {
        foreach (var old in _content.Children.ToArray()) old.Destroy();
        switch (_slot.State)
        {
            case BreedingSlotState.Locked:
                var unlock = PriceButton.Build("Unlock", "extra_slot");
                unlock.Initialize(_slot.UnlockCost);
                unlock.Watch(_game.GameState);
                // What TryUnlock returns is ignored: an unlocked slot shows itself through its
                // state event.
                Fill(Sign("lock"), Localization.Key("add_breeding_slot_description"), null, unlock.Button, () => _slot.TryUnlock());
                break;
            case BreedingSlotState.Free:
                Fill(Sign("pair"), Localization.Key("nursery_room_free"), null, Green("Breed", "choose_pair"), ChoosePair);
                break;
            case BreedingSlotState.Waiting:
                // A waiting slot must have both a process and a running timer; the code relies on
                // it and checks neither.
                var (process, timer) = (_slot.Process!, Kit.ProgressBar("Progress", "pink", TextFormat.Timer));
                // Hung on the bar's own node, so the countdown ends when the content is cleared.
                timer.Node.Add(new Countdown(process.Timer!, timer));
                Fill(Stage(process.Mother), Pair(process), timer.Node, Green("View", "nursery_look_in"), () => Open(new BreedingProcessPopupRequest(process, _slot)));
                break;
            // Both states show the closed basket. The words differ by whether the slot already has
            // a baby, not by which of the two states it is in.
            case BreedingSlotState.ReadyToReveal or BreedingSlotState.Revealed:
                Fill(
                    Basket(),
                    Localization.Key(_slot.Baby is null ? "birth_title" : "something_stirs"),
                    null,
                    Green("Reveal", "look_inside"),
                    () => BirthPopupRequest.Reveal(_slot, _game));
                break;
            case BreedingSlotState.BabyToAdopt:
                var adopt = new PricesButton("Adopt", "bring_home");
                // Given as a function, so the button can ask for the current price again.
                adopt.Show(() => _slot.AdoptionPrice, _game.GameState);
                Fill(Stage(_slot.Baby!), _slot.Baby!.LocalizedGivenName, null, adopt.Button, () => BabyHome.Bring(_slot, _game));
                break;
            // Takes every state not named above and needs a baby in the slot. It differs from
            // adoption only in its plain button without a price.
            default:
                Fill(Stage(_slot.Baby!), _slot.Baby!.LocalizedGivenName, null, Green("Place", "bring_home"), () => BabyHome.Bring(_slot, _game));
                break;
        }
    }

    /// <summary>
    /// The heights add up to the room's 420. The picture ends at 228 and the text starts at 232;
    /// alone it may reach 304, with a bar it stops at 270 and the bar runs from 272 to 306. The
    /// button begins at 314. Whoever changes one of these numbers has to check the others.
    /// </summary>
    private void Fill(Node picture, ILocalizedString text, Node? below, OMBButton button, Action clicked)
    {
        var words = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        words.LocalizedString = text;
        button.Clicked += clicked;
        // Replaced with every redraw, so a button fetched before a change of state is no longer
        // the one on screen.
        ActionButton = button;
        _content.Add(new Node("Picture", Kit.Panel("well")) { picture }.AlongTop(PictureHeight, 12f, 12f, 12f));
        _content.Add(new Node("Text", words).AlongTop(below is null ? 72f : 38f, PictureHeight + 16f, 14f, 14f));
        if (below is not null) _content.Add(below.AlongTop(34f, PictureHeight + 56f, 16f, 16f));
        _content.Add(button.Node.Sized(Width - 36f, 92f).At(TextAnchor.LowerCenter, 0f, 14f));
    }

    private void ChoosePair()
    {
        // Counted at the moment of the click, because the opportunities may have changed since the
        // room was drawn. If there are none, a popup that leads to the animal shop opens instead
        // of an empty list.
        if (_game.BreedingOpportunities.GetAll().Count > 0) Open(new BreedingCenterSelectAnimalPopupRequest(_slot));
        else Open(GenericPopupRequest.NoBreedingOpportunitiesPopup(() =>
        {
            _game.PopupManager.RequestInActiveSequence(new ShopPopupRequest(ContentTab.Animals));
            _game.PopupManager.CloseAllOpenPopups();
        }));
    }

    private void Open(PopupRequest request) => _game.PopupManager.RequestInActiveSequence(request);

    private static OMBButton Green(string name, string textKey) => Kit.Button(name, ButtonStyleType.RectangleRoundedGreen, textKey, FontSize.Size22);

    private static Node Sign(string sign) => new Node("Sign", Kit.Icon($"ui/sign/{sign}")).Sized(104f, 104f).At(TextAnchor.MiddleCenter);

    private static Node Basket() => new Node("Basket", Kit.Icon("ui/family/basket"))
    {
        new Node("Cloth", Kit.Icon("ui/family/cloth")).Sized(180f, 90f).At(TextAnchor.MiddleCenter, 0f, 8f),
    }.Sized(180f, 152f).At(TextAnchor.MiddleCenter);

    private static Node Stage(Animal animal)
    {
        var stage = new AnimalStage();
        stage.Show(animal);
        return stage.Node.Filling(12f, 12f, 12f, 12f);
    }

    private static ILocalizedString Pair(BreedingProcess process) =>
        Localization.Format(Localization.Key("x_and_y"), process.Mother.LocalizedGivenName, process.Father.LocalizedGivenName);

    private sealed class Countdown(UpspeedableProcess process, ProgressBarWithText bar) : Component
    {
        private double _next;

        protected override void OnFrame()
        {
            // Four updates a second are enough for a timer and spare the text from being rebuilt
            // every frame. _next starts at 0, so the bar is filled on the first frame.
            if (Clock.Time < _next) return;
            _next = Clock.Time + 0.25;
            bar.SetFillAmount(process.CompletionPercentage);
            // The label gets the time that has passed, not the time left, cut down to a whole
            // number: a duration of 60 with 45.5 left gives 14 of 60.
            bar.SetLabel((long)(process.Duration - process.TimeLeft), (long)process.Duration);
        }
    }
}
