/*
 * Lets the player pick the first species from a row of cards, one for each starter species.
 * Opening clears the row, builds the cards and starts their pop-ins; a tap on a card or its button
 * stores the species and closes all open popups. The list of tweens also numbers the cards while
 * they are built, so it has to be emptied together with the row.
 */
namespace Brambleholt.Ui;

/// <summary>The first choice of all: who moves in? Each candidate shows himself where he feels at home.</summary>
public sealed class StarterSpeciesPopup : Popup<StarterSpeciesPopupRequest>
{
    private const float CardWidth = 288f;
    private const float CardHeight = 470f;

    /// <summary>Every other card stands higher.</summary>
    private const float Rise = 42f;

    private const float PopInDelay = 0.25f;
    private const float PopInStep = 0.1f;

    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.6f, 1.12f), new CurveKey(1f, 1f));

    private readonly Node _cards = Kit.Row("Species", 24f);
    private readonly List<Tweener> _popIns = [];

    public StarterSpeciesPopup() : base(PopupShell.Page("StarterSpeciesPopup", "first_species_title"))
    {
        Shell.CloseButton.Node.SetActive(false);
        Shell.Ribbon.Sized(560f, 76f).At(TextAnchor.UpperCenter, 0f, -14f);
        Shell.Content.Add(_cards.Filling(0f, 0f, 0f, 12f));
    }

    public override string AnalyticsScreenName => "starter_species";

    protected override void OnPopupOpen(PopupRequest request)
    {
        Clear();
        // BuildCard adds one tween to the list, so the count before each call is the card's index:
        // 0, 1, 2 and so on.
        foreach (var species in Game.Properties.AnimalsProperties.StarterSpecies) _cards.Add(BuildCard(species, _popIns.Count));
        // One after the other.
        foreach (var popIn in _popIns) popIn.PlayFromStart();
    }

    protected override void OnPopupClosed()
    {
        Clear();
        base.OnPopupClosed();
    }

    private Node BuildCard(SpeciesProperties species, int index)
    {
        var stage = new AnimalStage();
        // The first animal stands for its species, so a species without animals would fail here.
        stage.Show(species.Animals[0], clip: "special");
        var choose = Kit.Button("Choose", ButtonStyleType.RectangleRoundedGreen, "choose");
        choose.Clicked += () => Choose(species);
        // The whole card can be tapped, not only its button; this handler plays the click sound
        // itself.
        var picture = new Button();
        picture.Clicked += () =>
        {
            AudioManager.PlayClip(Clip.Click);
            Choose(species);
        };
        var card = new Node(species.FullBaseKey, Kit.Panel("card/common"), picture)
        {
            stage.Node.Filling(10f, 130f, 10f, 10f),
            new Node("Name", Kit.Text(species.StringReference, FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18)).AlongBottom(42f, 86f, 12f, 12f),
            choose.Node.Sized(220f, 66f).At(TextAnchor.LowerCenter, 0f, 18f),
        }.Sized(CardWidth, CardHeight).At(TextAnchor.LowerCenter, 0f, index % 2 * Rise);
        // Delays grow with the index: 0.25 for the first card, 0.35 for the second, 0.45 for the
        // third.
        var popIn = Kit.PopIn(card, 0.35f, Spring, delay: PopInDelay + index * PopInStep);
        card.Add(popIn);
        // Put back to its start, so that the card does not stand there full-grown while its delay
        // runs.
        popIn.StopAndReset(resetToEnd: false);
        _popIns.Add(popIn);
        // The row lays out this place, not the card. It is 470 + 42 = 512 high, so cards with an
        // odd index can stand 42 higher and still fit.
        return new Node("Place") { card }.Fixed(CardWidth, CardHeight + Rise);
    }

    private void Choose(SpeciesProperties species)
    {
        // The choice is stored before the windows close, since closing destroys the cards.
        Game.StarterSpeciesManager.SetStarterSpecies(species);
        PopupManager.CloseAllOpenPopups(instant: true);
    }

    private void Clear()
    {
        _popIns.Clear();
        // Walks a copy, as destroying a card may change the children.
        foreach (var card in _cards.Children.ToArray()) card.Destroy();
    }
}
