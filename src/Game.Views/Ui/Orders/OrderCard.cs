/*
 * Turns one order option into a finished card of fixed size. Build reads the option's state once
 * and lets it decide the look: an unlocked option gets its time and its ways to pay through
 * AddPrices, another gets a pill with the words of DescribeLock. The card doesn't listen for a
 * later change of that state, so a caller who wants a fresh one has to build it again. Clicks go
 * to the centre's orders module, which receives a callback that closes the popups.
 */
namespace Brambleholt.Ui;

/// <summary>Something that can be ordered: how much comes, when, and for what.</summary>
public static class OrderCard
{
    /// <summary>
    /// OrderCenterPopup works out the width of its window and the height of its scroll area from
    /// these two, so a change here resizes that window as well.
    /// </summary>
    public const float Width = 224f;
    public const float Height = 336f;

    public static Node Build(OrderCenterBuilding centre, OrderCenterBuildingOrderProperties option, GameState gameState, PopupManager popupManager)
    {
        // The first currency alone gives the card its icon, name and amount; further ones would
        // not show.
        var (orders, delivered) = (centre.OrdersModule, option.ToCurrencies[0]);
        var state = orders.GetState(option);
        var isUnlocked = state == OrderOptionState.Unlocked;
        var icon = Kit.Icon(CurrencySpriteAssetCollection.GetCurrencySprite(delivered));
        icon.ApplyMaterial(MaterialAssetCollection.GetAsset(isUnlocked ? MaterialType.UIClip : MaterialType.UIClipGreyscale));
        var amount = Kit.Text(FontSize.Size40, TextStyleType.BrownSh, minSize: FontSize.Size18);
        amount.LocalizedString = Localization.Format(Localization.Key("Xtimes"), Localization.Integer(delivered.Value));
        var card = new Node(delivered.Name, Kit.Panel(isUnlocked ? "card/common" : "card/plain"))
        {
            new Node("Name", Text(FontSize.Size30, delivered.ToCurrencyType().ToLocalization(delivered.Value).ToCapital())).AlongTop(40f, 10f, 10f, 10f),
            new Node("Glow", Kit.Icon("ui/glow")).Sized(180f, 150f).At(TextAnchor.UpperCenter, 0f, -44f),
            new Node("Icon", icon).Sized(118f, 112f).At(TextAnchor.UpperCenter, -14f, -56f),
            new Node("Amount", amount).Sized(90f, 48f).At(TextAnchor.UpperCenter, 56f, -134f),
        }.Fixed(Width, Height);
        if (isUnlocked) AddPrices(card);
        else
        {
            card.Add(
                new Node("Locked", Kit.Panel("pill"))
                {
                    new Node("Text", Text(FontSize.Size22, DescribeLock(centre, option, state))).Filling(12f, 4f, 12f, 4f),
                }.Sized(Width - 24f, 64f).At(TextAnchor.LowerCenter, 0f, 34f));
        }

        return card;

        void AddPrices(Node parent)
        {
            var speed = orders.GetSpeed(option);
            // The divisor is held at 1 or more, so a speed of zero can't divide and a slow centre
            // shows the plain duration. 600 seconds at speed 2 read as 5 minutes, at speed 0.5
            // still as 10.
            var time = Localization.TimeSpan(TimeSpan.FromSeconds(option.OrderDurationSeconds / Math.Max(1.0, speed)), hidePartWhenZero: true);
            parent.Add(
                Kit.Row(
                    "Time",
                    6f,
                    new Node("Clock", Kit.Icon(speed > 1.0 ? "ui/sign/speed" : "ui/sign/clock")).Fixed(30f, 30f),
                    new Node("Text", Text(FontSize.Size22, time))).Sized(Width, 34f).At(TextAnchor.LowerCenter, 0f, 104f));
            // An offered film counts as a way to be instant even without a valid instant cost,
            // since it takes that button's place below.
            var (hasFilm, hasInstant) = (orders.IsFilmOffered(option), orders.IsFilmOffered(option) || option.InstantCost.IsValid);
            // Side by side the two buttons fill the card exactly: 8 + 126 ends at 134, and the
            // right one begins at 224 - 8 - 82 = 134. Widening one means narrowing the other.
            parent.Add(
                Price("Order", option.FromCurrencies[0], instant: false).Sized(hasInstant ? 126f : 196f, 78f)
                    .At(hasInstant ? TextAnchor.LowerLeft : TextAnchor.LowerCenter, hasInstant ? 8f : 0f, 16f));
            if (hasInstant) parent.Add((hasFilm ? Film() : Price("Instant", option.InstantCost, instant: true)).Sized(82f, 78f).At(TextAnchor.LowerRight, -8f, 16f));
        }

        Node Film()
        {
            var button = Kit.SignButton("Film", ButtonStyleType.RectangleRoundedGold, "video", 72f);
            button.Clicked += () => orders.WatchFilmForOrder(option, () => popupManager.CloseAllOpenPopups());
            return button.Node;
        }

        // The price is only what the button shows; TryStartOrder gets the instant flag instead. So
        // the two must be passed as a pair: FromCurrencies with false, InstantCost with true.
        Node Price(string name, Currency price, bool instant)
        {
            var button = PriceButton.Build(name);
            // A function rather than a value, so that CanStartOrder is asked whenever it runs;
            // null stands for an order that can't start.
            button.Sell(() => orders.CanStartOrder(option) ? price : null);
            button.Watch(gameState);
            button.Button.Clicked += () => orders.TryStartOrder(option, instant, () =>
            {
                AudioManager.PlayClip(Clip.Click);
                popupManager.CloseAllOpenPopups();
            });
            return button.Button.Node;
        }
    }

    private static OMBText Text(FontSize size, ILocalizedString words)
    {
        var text = Kit.Text(size, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.LocalizedString = words;
        return text;
    }

    /// <summary>
    /// Any state but PlayerLevelLocked is put down to the level of the building, so a new kind of
    /// lock needs its own case here.
    /// </summary>
    private static ILocalizedString DescribeLock(
        OrderCenterBuilding centre, OrderCenterBuildingOrderProperties option, OrderOptionState state)
    {
        if (state == OrderOptionState.PlayerLevelLocked)
            return Localization.Format(Localization.Key("level_x"), Localization.Integer(option.PlayerUnlockLevel));
        // The stored building level is one lower than the level shown: 2 is written as 3. The
        // player's level above is shown as it is stored.
        var level = Localization.Format(Localization.Key("level_x"), Localization.Integer(option.BuildingUnlockLevel + 1));
        return Localization.Format(Localization.Key("x_colon_y"), centre.BuildingProperties.LocalizedName, level);
    }
}
