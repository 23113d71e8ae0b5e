/*
 * Builds the row anew on each Show: parents first, joined by a heart, then a nursery sign and the
 * children. Find turns the ids that an animal keeps of its relatives into animals, and BuildCard
 * gives each a card whose tap requests the statistics of that relative.
 */
namespace Brambleholt.Ui;

/// <summary>An animal's parents and its children, as far as they live in the park. A tap leads to one of them.</summary>
public sealed class FamilyRow
{
    private const int MostChildren = 5;
    private const float CardWidth = 100f;
    private const float CardHeight = 104f;

    public Node Node { get; } = Kit.Row("Family", 8f);

    /// <summary>Who has no family here shows none.</summary>
    public void Show(Animal animal, Game game)
    {
        // Walks over a copy, because destroying a node may change the list of children.
        foreach (var old in Node.Children.ToArray()) old.Destroy();
        var (parents, children) = (Find(animal.Parents, game), Find(animal.Children, game));
        Node.SetActive(parents.Length + children.Length > 0);
        if (!Node.Active) return;
        for (var i = 0; i < parents.Length; i++)
        {
            if (i > 0) Node.Add(BuildSign("heart"));
            Node.Add(BuildCard(parents[i], game));
        }

        if (children.Length > 0) Node.Add(BuildSign("nursery"));
        // Of seven children the last five in the list get a card, so the first two are left out.
        foreach (var child in children.TakeLast(MostChildren)) Node.Add(BuildCard(child, game));
    }

    /// <summary>
    /// An id that leads to no animal gives null, which OfType drops, and relatives not yet revealed
    /// are left out too. If nobody remains, Show hides the row.
    /// </summary>
    private static Animal[] Find(IEnumerable<string> relatives, Game game) =>
        [.. relatives.Select(game.BreedingOpportunities.FindAnimal).OfType<Animal>().Where(static relative => relative.Revealed)];

    private static Node BuildSign(string sign) => new Node("Sign", Kit.Icon($"ui/sign/{sign}")).Fixed(40f, CardHeight);

    private static Node BuildCard(Animal animal, Game game)
    {
        var (touch, name) = (new Button(), Kit.Text(FontSize.Size18, TextStyleType.BrownDefault));
        name.LocalizedString = animal.LocalizedGivenName;
        touch.Clicked += () =>
        {
            AudioManager.PlayClip(Clip.Click);
            game.PopupManager.RequestInActiveSequence(new AnimalStatsPopupRequest(animal));
        };
        return new Node(animal.Name, Kit.Panel("card/common"), touch)
        {
            new Node("Picture", Kit.Icon(animal.Properties.PictureName)).Filling(8f, 30f, 8f, 8f),
            new Node("Name", name).AlongBottom(24f, 7f, 5f, 5f),
        }.Fixed(CardWidth, CardHeight);
    }
}
