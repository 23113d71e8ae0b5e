/*
 * Joins the list of animals to the adoption view. The list's SelectionChangedEvent leads to
 * ShowChosen, which fills in the name and the adoption view. Initialize must run before Show,
 * because it provides the game that both sides need. Hide empties the two sides and switches the
 * node off.
 */
namespace Brambleholt.Ui;

/// <summary>The animals' tab in its second form: a list, and beside it the chosen animal alive, with all that the adoption window says.</summary>
public sealed class AnimalsContentView : Component
{
    private const float ListWidth = 290f;
    private const float AdoptionHeight = 430f;

    private readonly OMBText _name = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault, minSize: FontSize.Size22);
    private readonly Node _chosen;

    private Building? _requestOriginator;
    private Game? _game;

    public AnimalsContentView()
    {
        var content = new Node("Content");
        List = new AnimalChoiceList
        {
            Content = content.RequireBox(),
            ViewTemplate = AnimalChoiceView.Template,
            Layout = new RecyclerLayout { Padding = new Insets(16f, 16f, 16f, 12f), Spacing = new Vector2(0f, 14f) },
        };
        // Subscribed here, before the list can be shown, so that the choice made during its first
        // Show already arrives.
        List.SelectionChangedEvent += ShowChosen;
        var list = new Node("List", new GraphicRaycastTarget(), new BoxClip(), List) { content }.Sized(ListWidth, 0f).At(TextAnchor.MiddleLeft);
        (list.RequireBox().AnchorMinimum, list.RequireBox().AnchorMaximum) = (Vector2.Zero, Vector2.UnitY);
        _chosen = new Node("Chosen") { new Node("Name", _name).AlongTop(52f, 8f), Adoption.Node.Sized(AdoptionView.Width, AdoptionHeight).At(TextAnchor.MiddleCenter, 0f, -24f) };
        _ = new Node("Animals", this)
        {
            list,
            _chosen.Filling(ListWidth, 0f, 0f, 0f),
        }.InReadingOrder().Filling();
    }

    public AnimalChoiceList List { get; }

    /// <summary>
    /// The initializer runs before the constructor's body, which already places this view's node.
    /// </summary>
    public AdoptionView Adoption { get; } = new();

    public void Initialize(Game game)
    {
        _game = game;
        List.Initialize(game);
        // Starting inactive also makes Hide return early until Show has been called.
        Node.SetActive(false);
    }

    public void Show(ContentTabSettings settings, Building? requestOriginator)
    {
        // Must be stored before List.Show, since that chooses an animal and so calls ShowChosen,
        // which reads this field, before it returns.
        _requestOriginator = requestOriginator;
        Node.SetActive(true);
        List.Show(settings, requestOriginator);
        // On narrow screens it stands smaller.
        var size = Math.Min(1f, _chosen.RequireBox().Rect.Width / (AdoptionView.Width + 20f));
        // The scale is the free width divided by the view's width plus 20, capped at 1. Half of
        // that width gives 0.5, and a wider area doesn't enlarge it.
        Adoption.Node.LocalScale = new Vector3(size, size, 1f);
    }

    public void Hide()
    {
        if (!Node.Active) return;
        List.Hide();
        Adoption.Clear();
        Node.SetActive(false);
    }

    private void ShowChosen(AnimalProperties animal)
    {
        _name.LocalizedString = animal.LocalizedFullName;
        // An originator that isn't a habitat, or none at all, arrives as null.
        Adoption.Show(animal, _requestOriginator as HabitatBuilding, _game!);
    }
}
