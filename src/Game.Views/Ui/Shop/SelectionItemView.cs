/*
 * Builds the sign of one department together with its tabs, and keeps the tab that a click on the
 * sign will open. The click raises ClickedEvent with CurrentTabSettings; ShopPopup shows that tab
 * and calls UpdateTab whenever another is chosen or a new visit begins. The Find and Contains
 * methods let ShopPopup ask which department has a certain tab. UpdateBadges brings the counts on
 * sign and tabs up to date.
 */
namespace Brambleholt.Ui;

/// <summary>A department of the shop: its sign in the overview, and its row of tabs. It opens where the player left it.</summary>
public sealed class SelectionItemView : Component
{
    public const float Width = 290f;
    public const float Height = 440f;
    /// <summary>
    /// Seconds between the starts of neighbouring signs: index 0 starts at once, index 3 after
    /// 0.21.
    /// </summary>
    private const float TweenOffset = 0.07f;

    /// <summary>
    /// Grows past full size, to 1.08 at 0.6 of the time, and settles at 1.
    /// </summary>
    private static readonly Curve Pop = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.6f, 1.08f), new CurveKey(1f, 1f));

    public event Action<SelectionItemView, ContentTabSettings>? ClickedEvent;

    public required ContentTabController Tabs { get; init; }

    public required BadgeView Badge { get; init; }

    public required Tweener ShowTweener { get; init; }

    /// <summary>
    /// Null only until Build sets it to the first tab, so Build needs at least one tab and throws
    /// without any.
    /// </summary>
    public ContentTabSettings CurrentTabSettings { get; private set; } = null!;

    public Box ContentMaskTransform => Node.RequireBox();

    private IEnumerable<ContentTabSettings> TabSettings => Tabs.Tabs.Select(tab => tab.TabSettings);

    /// <param name="pictures">What stands in the window.</param>
    public static SelectionItemView Build(string textKey, string card, string[] pictures, int index, params ContentTabSettings[] tabs)
    {
        var text = Kit.Text(textKey, FontSize.Size40, TextStyleType.BordeauxSh, minSize: FontSize.Size22);
        var sign = new Node(textKey, Kit.Panel($"card/{card}"), new Button()).Fixed(Width, Height);
        var controller = new ContentTabController { Tabs = [.. tabs.Select(ContentTabView.Build)] };
        // This node is not added to the sign: whoever calls Build must place it, and can show the
        // tabs while the signs are hidden.
        _ = new Node("Tabs", new CultureHorizontalLayoutGroup { Spacing = 14f, ChildAlignment = TextAnchor.MiddleCenter }, controller)
            .With([.. controller.Tabs.Select(tab => tab.Node)]);
        var view = new SelectionItemView
        {
            Tabs = controller,
            Badge = Kit.Badge("New"),
            ShowTweener = Kit.PopIn(sign, 0.3f, Pop, delay: index * TweenOffset),
        };
        sign.Add(new Node("Glow", Kit.Icon("ui/glow")).Sized(350f, 350f).At(TextAnchor.MiddleCenter, 0f, 34f));
        // Who moves may throw a shadow beyond the window's frame.
        var window = new Node("Window", new BoxClip()).Filling(4f, 4f, 4f, 4f);
        sign.Add(window);
        for (var i = 0; i < pictures.Length; i++)
        {
            // A single picture stands in the middle; two stand at -52 and 52.
            var side = pictures.Length == 1 ? 0f : i * 104f - 52f;
            var isAnimal = pictures[i].StartsWith("animal/", StringComparison.Ordinal);
            Graphic picture = isAnimal ? LivingPicture.Build(pictures[i]) : Kit.Icon(pictures[i]);
            // Who rears up needs room above the ears.
            var (height, middle) = isAnimal ? (210f, 24f) : (230f, 34f);
            // Each further picture stands 24 lower: two buildings have their middles at 34 and 10.
            // A single one may be 250 wide, several get 170 each.
            window.Add(new Node("Picture", picture).Sized(pictures.Length == 1 ? 250f : 170f, height).At(TextAnchor.MiddleCenter, side, middle - i * 24f));
        }

        sign.Add(new Node("Name", text).AlongBottom(64f, 26f, 14f, 14f));
        sign.Add(view.Badge.Node.At(TextAnchor.UpperRight, 6f, 6f));
        sign.Add(view);
        sign.Add(view.ShowTweener);
        sign.Get<Button>()!.Clicked += view.OnItemClicked;
        view.CurrentTabSettings = tabs[0];
        return view;
    }

    public int GetHighlightedAmount(Game game) => TabSettings.Sum(tab => tab.GetHighlightedAmount(game));

    /// <summary>
    /// Null tells ShopPopup to try the next department.
    /// </summary>
    public ContentTabSettings? FindTab(ContentTab tab) => TabSettings.FirstOrDefault(settings => settings.Tab == tab);

    /// <summary>
    /// One shared flag is enough: a tab for Attraction | RollerCoaster is found by either of them.
    /// A value without flags finds nothing.
    /// </summary>
    public ContentTabSettings? FindTab(BuildingType buildingType) =>
        TabSettings.OfType<BuildingsContentTabSettings>().FirstOrDefault(settings => (settings.BuildingType & buildingType) != 0);

    public bool ContainsBuildingType(BuildingType buildingType) => FindTab(buildingType) is not null;

    public bool ContainsContentTabSettings<T>() where T : ContentTabSettings => TabSettings.OfType<T>().Any();

    public void UpdateTab(ContentTabSettings settings) => CurrentTabSettings = settings;

    public void UpdateBadges(Game game)
    {
        // The sign shows the sum of its tabs: with 2 and 3 new things in them, it shows 5.
        Badge.SetAmount(GetHighlightedAmount(game));
        foreach (var tab in Tabs.Tabs) tab.Badge.SetAmount(tab.TabSettings.GetHighlightedAmount(game));
    }

    public void OnItemClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        ClickedEvent?.Invoke(this, CurrentTabSettings);
    }
}
