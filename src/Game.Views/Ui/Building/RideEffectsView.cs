/*
 * Shows a row of cards, one for each special effect of a ride, with a price, a waiting text or a
 * switch. Show is the way in: it hides the row where it doesn't apply, builds the cards anew when
 * the ride has changed, and updates them all. The view doesn't refresh itself, so a running
 * countdown moves on only when Show is called again. Nothing is bought here: a click on the price
 * raises ChosenEvent, and the listener decides what follows.
 */
namespace Brambleholt.Ui;

/// <summary>Music and shows of a ride, beside each other: what each would add and costs, or a switch for who owns it.</summary>
public sealed class RideEffectsView : Component
{
    private const float Spacing = 8f;
    private const float Height = 98f;

    /// <summary>
    /// These are the cards of _ride, and the two must change together.
    /// </summary>
    private readonly List<Card> _cards = [];
    private readonly float _cardWidth;
    private RideBuilding? _ride;

    /// <summary>
    /// Two cards and the gap between them fill the width: 488 gives (488 - 8) / 2 = 240 for each.
    /// </summary>
    private RideEffectsView(float width) => _cardWidth = (width - Spacing) / 2f;

    /// <summary>The player wants to know more about one that he doesn't have.</summary>
    public event Action<RideEffect>? ChosenEvent;

    /// <summary>
    /// Any type other than Music gets the picture of a show.
    /// </summary>
    public static string GetPicture(AttractionSpecialEffectType type) => type == AttractionSpecialEffectType.Music ? "ui/sign/music" : "ui/sign/show";

    public static RideEffectsView Build(float width)
    {
        var view = new RideEffectsView(width);
        Kit.Row("Effects", Spacing).Preferring(width, Height).Add(view);
        return view;
    }

    /// <param name="ride">None for what isn't a ride that runs.</param>
    public void Show(RideBuilding? ride, Game game)
    {
        // The pattern fails for null as well, so the row is already hidden when the next line
        // returns. The old ride and its cards are kept then, and serve again if the same ride
        // comes back.
        Node.SetActive(ride is { StagesModule.IsOperational: true, SpecialEffects.Count: > 0 });
        if (ride is null) return;
        if (ride != _ride)
        {
            _ride = ride;
            // Walks a copy, so that destroying a child can't disturb the loop over Children.
            foreach (var old in Node.Children.ToArray()) old.Destroy();
            _cards.Clear();
            foreach (var effect in ride.SpecialEffects) _cards.Add(new Card(effect, this, game));
        }

        foreach (var card in _cards) card.Update();
    }

    private sealed class Card
    {
        private readonly RideEffect _effect;
        private readonly CurrencyButton _price = PriceButton.Build("Buy");
        private readonly AnimatedToggle _toggle;
        private readonly OMBText _state = Kit.Text(FontSize.Size22, TextStyleType.GreenDarkDefault, minSize: FontSize.Size18);

        public Card(RideEffect effect, RideEffectsView owner, Game game)
        {
            _effect = effect;
            var (name, strength) = (
                Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18),
                Kit.Text(FontSize.Size22, TextStyleType.GreenDarkDefault, TextAnchor.MiddleLeft, FontSize.Size18));
            name.LocalizedString = effect.SpecialEffectType.ToLocalizedString().ToCapital();
            // Only the value of the statistic is used: a percentage for a roller coaster, a plain
            // number with a plus for other rides.
            strength.LocalizedString = Statistic.Gain(effect, game.Properties.FeatureFlagProperties).Value;
            _price.Watch(game.GameState);
            _toggle = Kit.Toggle("Toggle", out var touch);
            touch.Clicked += () =>
            {
                AudioManager.PlayClip(Clip.ToggleClick);
                effect.ToggleVisibility();
                // Follows what the effect reports after the change, so the switch can't drift away
                // from it.
                _toggle.ToggleAnimated(effect.VisibilityEnabled);
            };
            _toggle.ToggleInstant(effect.VisibilityEnabled);
            owner.Node.Add(new Node($"{effect.SpecialEffectType}", Kit.Panel("card/plain"))
            {
                new Node("Icon", Kit.Icon(GetPicture(effect.SpecialEffectType))).Sized(48f, 48f).At(TextAnchor.MiddleLeft, 10f),
                new Node("Name", name).AlongTop(30f, 7f, 66f, 14f),
                new Node("Strength", strength).Sized(84f, 30f).At(TextAnchor.LowerLeft, 66f, 18f),
                _price.Button.Node.Sized(140f, 54f).At(TextAnchor.LowerRight, -10f, 8f),
                new Node("State", _state).Sized(140f, 54f).At(TextAnchor.LowerRight, -10f, 8f),
                _toggle.Node.At(TextAnchor.LowerRight, -12f, 8f),
            }.InReadingOrder().Fixed(owner._cardWidth, Height));
            _price.Button.Clicked += () => owner.ChosenEvent?.Invoke(effect);
        }

        public void Update()
        {
            // Exactly one of price, state and switch is visible, which lets them share the same
            // corner: for sale while locked and idle, state while locked and not idle, switch once
            // unlocked.
            var isForSale = !_effect.IsUnlocked && _effect.UpgradeState == UpgradeState.Idle;
            _price.Button.Node.SetActive(isForSale);
            _state.Node.SetActive(!isForSale && !_effect.IsUnlocked);
            _toggle.Node.SetActive(_effect.IsUnlocked);
            if (isForSale) _price.Initialize(_effect.TimedUpgradeCost, _effect.CanUpgrade);
            else if (!_effect.IsUnlocked)
            {
                // Rounded up and kept from going below zero: 89.2 seconds left show as 90, and -1
                // as 0. Without a worker process the card says that the effect is ready.
                _state.LocalizedString = _effect.WorkerProcess is { } process
                    ? Localization.TimeSpan(TimeSpan.FromSeconds(Math.Max(0.0, Math.Ceiling(process.TimeLeft))), hidePartWhenZero: true)
                    : Localization.Key("ready");
            }
        }
    }
}
