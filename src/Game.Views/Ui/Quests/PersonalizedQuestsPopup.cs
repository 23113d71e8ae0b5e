/*
 * Shows up to three wish cards under the shared tabs and keeps them current while the window is
 * open. Opening binds each card to a place of the WishManager; after that, each ChangedEvent only
 * has the cards read their places again. Voices are chosen before the cards are drawn, because a
 * card reads the voice of its place.
 */
namespace Brambleholt.Ui;

/// <summary>The player's wishes, side by side.</summary>
public sealed class PersonalizedQuestsPopup : Popup<PersonalizedQuestsPopupRequest>
{
    private const int Places = 3;

    public PersonalizedQuestsPopup() : base(new PopupShell("PersonalizedQuestsPopup", 990f, 0f, "wishes"))
    {
        Shell.AddPurse();
        Shell.FitHeight(
            6f,
            Tabs.Node,
            new Node("Senders", Kit.Text("wishes_post", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18))
                .Fixed(860f, 24f),
            Kit.Row("Wishes", 14f, [.. Cards.Select(card => card.Node)]));
    }

    public QuestTabs Tabs { get; } = QuestTabs.Build(QuestTab.Wishes);

    public IReadOnlyList<WishCard> Cards { get; } = [.. Enumerable.Range(0, Places).Select(_ => WishCard.Build())];

    public override string AnalyticsScreenName => "personalized_quests";

    protected override void OnPopupOpen(PopupRequest request)
    {
        // Release takes this off again; otherwise a closed window would go on redrawing its cards.
        Game.WishManager.ChangedEvent += OnChanged;
        Game.WishManager.Refresh();
        Tabs.Show(Game);
        var places = Game.WishManager.Places;
        Game.WishManager.Voices.Choose(places);
        for (var i = 0; i < Cards.Count; i++)
        {
            // Cards without a place are hidden, and places beyond the third get no card.
            Cards[i].Node.SetActive(i < places.Count);
            if (i < places.Count) Cards[i].Show(places[i], Game);
        }
    }

    protected override void Release() => Game.WishManager.ChangedEvent -= OnChanged;

    private void OnChanged()
    {
        Tabs.Show(Game);
        Game.WishManager.Voices.Choose(Game.WishManager.Places);
        // A card in the middle of opening its gift skips this and catches up by itself at the end.
        foreach (var card in Cards) card.RefreshUnlessOpening();
    }
}
