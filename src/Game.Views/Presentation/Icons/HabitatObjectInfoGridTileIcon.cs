/*
 * Builds the balloon that opens over an animal or a thing in a habitat, with name, description and
 * up to four buttons. Build makes the whole tree once and hooks up the buttons; Initialize then
 * fills in one object, hides what doesn't apply and sets the height to fit. The buttons look up
 * the current actions only when pressed, so Initialize can set them and Remove can take them away
 * without touching the handlers. While a baby is growing up, OnFrame keeps its remaining time
 * current through ShowTime.
 */
namespace Brambleholt.Presentation;

/// <summary>What the player may do with an animal, or a thing, and with its home.</summary>
/// <param name="Move">Null while it has to stay.</param>
/// <param name="Store">Null for what the warehouse doesn't take.</param>
/// <param name="ShowInfo">Null for things: there is no more to tell.</param>
public sealed record HabitatObjectActions(Action? Move, Action? Store, Action? ShowInfo, Action ShowHabitat);

/// <summary>An animal introduces itself, or a thing does, and says what can be done with it.</summary>
public sealed class HabitatObjectInfoGridTileIcon : GridTileIcon
{
    private const float Width = 390f;
    private const float ButtonSize = 66f;
    /// <summary>
    /// Height of the state row and of the childhood line, and also what Initialize adds for each,
    /// so that layout and total height change together.
    /// </summary>
    private const float LineHeight = 34f;
    private const float StoryHeight = 70f;

    /// <summary>
    /// Null for things, and for animals without a maturing module; ShowTime then has nothing to do.
    /// </summary>
    private AnimalMaturingModule? _childhood;
    private HabitatObjectActions? _actions;
    /// <summary>
    /// The time last written to MatureText, in whole seconds. ShowTime compares against it so that
    /// the text is set once a second and not on every frame.
    /// </summary>
    private TimeSpan? _shownTime;

    public required OMBText NameText { get; init; }

    public required Picture GenderIcon { get; init; }

    public required OMBText StateText { get; init; }

    /// <summary>What one tells of its kind.</summary>
    public required OMBText StoryText { get; init; }

    /// <summary>How long a baby stays one.</summary>
    public required OMBText MatureText { get; init; }

    public required OMBButton MoveButton { get; init; }

    public required OMBButton StoreButton { get; init; }

    public required OMBButton InfoButton { get; init; }

    public required OMBButton HabitatInfoButton { get; init; }

    /// <summary>What a tutorial's finger points at.</summary>
    public Box InfoButtonMaskTransform => InfoButton.Node.RequireBox();

    public static GridTileIcon Build()
    {
        var icon = new HabitatObjectInfoGridTileIcon
        {
            Priority = 110,
            Tweener = new Tweener(),
            NameText = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault, minSize: FontSize.Size22),
            GenderIcon = Kit.Icon(),
            StateText = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault),
            StoryText = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18),
            MatureText = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18),
            MoveButton = Kit.SignButton("Move", ButtonStyleType.MoveButton, "move", ButtonSize),
            StoreButton = Kit.SignButton("Store", ButtonStyleType.StoreButton, "box", ButtonSize),
            InfoButton = Kit.SignButton("Info", ButtonStyleType.InfoButton, "info", ButtonSize),
            HabitatInfoButton = Kit.SignButton("Home", ButtonStyleType.HomeButton, "paw", ButtonSize),
        };
        // These read _actions at the moment of the press. Handing over the actions themselves
        // would not work, for there are none yet while Build runs.
        icon.MoveButton.Clicked += () => Do(icon._actions?.Move);
        icon.StoreButton.Clicked += () => Do(icon._actions?.Store);
        icon.InfoButton.Clicked += () => Do(icon._actions?.ShowInfo);
        icon.HabitatInfoButton.Clicked += () => Do(icon._actions?.ShowHabitat);
        foreach (var button in (ReadOnlySpan<OMBButton>)[icon.MoveButton, icon.StoreButton, icon.InfoButton, icon.HabitatInfoButton]) button.Node.Fixed(ButtonSize, ButtonSize);
        icon.StateText.Wraps = false;
        var panel = Kit.Panel("tooltip");
        panel.Touchable = true;
        // Initialize hides this row through StateText.Node.Parent, which takes the gender sign
        // with it. The text must therefore stay a direct child of the row.
        var state = Kit.Row("State", 8f, new Node("Gender", icon.GenderIcon).Fixed(LineHeight, LineHeight), new Node("Kind", icon.StateText));
        // The height of 0 is provisional; Initialize sets the real one. Upper parts are measured
        // from the top and end at 56, 90 and 124; buttons and story are measured from the bottom
        // and end at 88 and 162. That way the balloon can grow in the middle without moving them.
        GridTileIconTemplates.Finish(icon, panel, Width, 0f,
        [
            new Node("Name", icon.NameText).AlongTop(44f, 12f, 20f, 20f),
            state.AlongTop(LineHeight, 56f, 16f, 16f),
            new Node("Childhood", icon.MatureText).AlongTop(LineHeight, 90f, 16f, 16f),
            new Node("Story", icon.StoryText).AlongBottom(StoryHeight, 92f, 18f, 18f),
            Kit.Row("Buttons", 12f, icon.MoveButton.Node, icon.StoreButton.Node, icon.InfoButton.Node, icon.HabitatInfoButton.Node).AlongBottom(ButtonSize, 22f, 10f, 10f),
        ]);
        GridTileIconTemplates.AddTail(icon);
        return icon;
    }

    public void Initialize(HabitatBaseObject gridObject, HabitatObjectActions actions)
    {
        _actions = actions;
        var animal = gridObject as Animal;
        // An animal's own name is shown as it is; a thing has a translated one.
        NameText.LocalizedString = animal is null ? gridObject.LocalizedName : Localization.Literal(animal.Name);
        StateText.Node.Parent!.SetActive(animal is not null);
        StoryText.Node.SetActive(animal is not null);
        if (animal is not null) ShowState(animal);
        _childhood = animal?.MaturingModule;
        // False without a module and in other states, such as grown up. A timed baby and a forever
        // young one both get the line, but only the first counts down.
        var isChild = _childhood is { CurrentMatureState: MatureState.Timed or MatureState.ForeverYoung };
        MatureText.Node.SetActive(isChild);
        if (_childhood is { CurrentMatureState: MatureState.ForeverYoung }) MatureText.LocalizedString = Localization.Key("forever_young");
        // Fills in the time at once, without waiting for the next frame.
        ShowTime();
        MoveButton.Node.SetActive(actions.Move is not null);
        StoreButton.Node.SetActive(actions.Store is not null);
        InfoButton.Node.SetActive(actions.ShowInfo is not null);
        // A thing needs 156, a grown animal 156 + 34 + 70 = 260, a child 294. For the child the
        // upper parts take 124 and the lower 162, which leaves 8 between them.
        Node.Sized(Width, 156f + (animal is null ? 0f : LineHeight + StoryHeight) + (isChild ? LineHeight : 0f));
    }

    /// <summary>Nobody presses a button that is on its way out.</summary>
    public override void Remove()
    {
        // Cleared before the base takes over, so a press during the departure finds no action to
        // run.
        _actions = null;
        base.Remove();
    }

    protected override void OnFrame() => ShowTime();

    private static void Do(Action? action)
    {
        // The sound comes first and doesn't depend on there being an action.
        AudioManager.PlayClip(Clip.Click);
        action?.Invoke();
    }

    private void ShowState(Animal animal)
    {
        GenderIcon.Sprite = CategoryBadges.GetSign(animal.Properties);
        StoryText.LocalizedString = animal.Properties.LocalizedDescription;
        // A baby is only called by its kind. Others get two parts, age and species, as in the
        // format "stat.animal_state"; "retired" takes the place of the age, and an animal without
        // a retiring module counts as not retired.
        StateText.LocalizedString = animal.IsBaby ? animal.Properties.LocalizedKindName : Localization.Format(
            Localization.Key("stat.animal_state"),
            animal.RetiringModule is { IsRetired: true } ? Localization.Key("retired") : animal.Properties.Age.ToLocalizedString(),
            animal.SpeciesProperties.LocalizedName);
    }

    private void ShowTime()
    {
        if (_childhood is not { CurrentMatureState: MatureState.Timed } childhood) return;
        // Rounds up and never goes below zero: 12.3 s left shows as 13, 0.2 as 1, and 0 appears
        // only when the time is over.
        var left = TimeSpan.FromSeconds(Math.Ceiling(Math.Max(0.0, childhood.TimeLeftUntilMature)));
        if (left == _shownTime) return;
        _shownTime = left;
        MatureText.LocalizedString = Localization.Format("{0} {1}", Localization.Key("matures_in"), Localization.TimeSpan(left, hidePartWhenZero: true));
    }
}
