/*
 * Shows one day of the week in one of three states: due, opened or neither. Cards are built once
 * and Show is called again for each refresh, so it sets every part anew, whatever the card showed
 * before. A closed box and the contents take turns in the same place, and only a due gift hops.
 */
namespace Brambleholt.Ui;

/// <summary>A day's gift. What is in it shows when it has been opened.</summary>
public sealed class DailyGiftCard : Component
{
    private const float Width = 123f;
    /// <summary>
    /// The least height. An opened card needs 64 plus 40 for each different reward: two come to 144
    /// and stay at 164, three make it 184.
    /// </summary>
    private const float Height = 164f;

    private readonly Picture _card = Kit.Panel("card/common");
    private readonly OMBText _day = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly ClosedGift _gift = ClosedGift.Build(90f);
    private readonly Node _content = Kit.Column("Content", 2f);
    private readonly Tweener _hop;

    private DailyGiftCard()
    {
        // Loops, but is started and stopped by Show alone.
        _hop = Kit.Punch(_gift.Node, size: 1.12f, duration: 0.9f);
        _hop.Loop = true;
        _ = new Node("Day", _card, this, _hop)
        {
            new Node("Name", _day).AlongTop(34f, 10f, 6f, 6f),
            _gift.Node.At(TextAnchor.LowerCenter, 0f, 18f),
            _content.Filling(6f, 14f, 6f, 50f),
        };
    }

    public static DailyGiftCard Build() => new();

    /// <param name="isToday">Yesterday's may be there as well.</param>
    public void Show(DailyGift gift, bool isToday)
    {
        var isDue = gift.State == DailyRewardState.Unlocked;
        var isOpened = gift.State == DailyRewardState.Collected;
        // Due wins over opened, and whatever is neither gets the common look.
        _card.Sprite = Sprites.Get(isDue ? "ui/card/rare" : isOpened ? "ui/card/plain" : "ui/card/common");
        // Only a gift that is both due and today's is called today. One left over from yesterday
        // keeps its day number, and so does today's once it is opened.
        _day.LocalizedString = isDue && isToday ? Localization.Key("today") : Localization.Format(Localization.Key("day_x"), Localization.Integer(gift.Day));
        _gift.Show(gift.GiftBoxType).Node.SetActive(!isOpened);
        _content.SetActive(isOpened);
        // Cleared in every state, so that a card reused for a new week doesn't keep the old
        // contents.
        foreach (var old in _content.Children.ToArray()) old.Destroy();
        // The week's great gift may hold more than the others.
        Node.Fixed(Width, isOpened ? Math.Max(Height, 64f + gift.Reward.DistinctRewardCount * 40f) : Height);
        // A lone currency gets a large icon with its amount. If the one reward is something other
        // than a currency, the fallback is Currency.Invalid, the pattern fails and the reward is
        // drawn as a row like several would be.
        if (isOpened
            && gift.Reward is { DistinctRewardCount: 1, Currencies.Rewards: var only }
            && only.FirstOrDefault(Currency.Invalid) is { IsValid: true } currency)
        {
            _content.Add(BuildSingle(currency));
        }
        else if (isOpened) _content.With([.. RewardRow.BuildAll(gift.Reward, Width).Select(item => item.Fixed(104f, item.RequireBox().SizeDelta.Y))]);
        // Stopping also puts the box back to its starting size, which matters when a gift is
        // opened in the middle of a hop.
        if (isDue) _hop.PlayFromStart();
        else _hop.StopAndReset(resetToEnd: false);
    }

    /// <summary>
    /// As wide as the rows used for several rewards, so both kinds of content sit alike on the
    /// card.
    /// </summary>
    private static Node BuildSingle(Currency currency)
    {
        var amount = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        amount.LocalizedString = Localization.Integer(currency.Value);
        return new Node("Gift")
        {
            new Node("Icon", Kit.Icon(CurrencySpriteAssetCollection.GetCurrencySprite(currency)!)).Sized(64f, 64f).At(TextAnchor.UpperCenter),
            new Node("Amount", amount).AlongBottom(34f),
        }.Fixed(104f, 100f);
    }
}
