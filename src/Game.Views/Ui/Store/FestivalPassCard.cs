/*
 * Builds the store card for a running festival, with one button that either sells the gold pass or
 * leads to the festival. Title, prize picture and button label are read once, when the card is
 * built; the choice behind the button is made at each click.
 */
namespace Brambleholt.Ui;

/// <summary>A festival that runs, with the animal to which its pass leads. Who has the pass finds the way to the festival.</summary>
public static class FestivalPassCard
{
    private const float Width = 320f;

    public static Node Build(MilestonesEvent festival)
    {
        var title = Kit.Text(FontSize.Size30, TextStyleType.BordeauxSh, minSize: FontSize.Size18);
        title.LocalizedString = EventUtils.GetEventTitle(festival);
        var button = Kit.Button("Show", ButtonStyleType.RectangleRoundedGold, festival.IsGoldPassPurchased ? "show_me" : "gold_pass");
        // Asks again at the click, so a pass bought since the card was built leads to the festival
        // and not to the offer.
        button.Clicked += () =>
        {
            if (festival.IsGoldPassPurchased) festival.RequestEventPopup();
            else festival.OfferGoldPass();
        };
        var card = StoreCard.Build(
            "FestivalPass", "legendary", Width, glow: true,
            new Node("Title", title).AlongTop(50f, 26f, 20f, 20f),
            new Node("Prize", Kit.Icon(RewardPicture.OfFirst(festival.FinalMilestone.GoldPassReward.Reward).Picture)).Filling(24f, 110f, 24f, 84f),
            button.Node.Sized(236f, 72f).At(TextAnchor.LowerCenter, 0f, 20f));
        // A festival without a process gets no countdown.
        if (festival.EventProcess is { } process) card.Add(StoreCard.BuildTime(process));
        return card;
    }
}
