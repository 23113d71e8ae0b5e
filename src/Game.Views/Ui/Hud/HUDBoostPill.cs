/*
 * Shows one running boost with its picture, a bar and the time left. A pill keeps its place and
 * looks up which boost ranks there by end time, so the pills don't need to know of one another,
 * and the later boosts move up when one ends. A routine started on enabling looks again every half
 * second, and a tap does its own lookup. Until Initialize has set the manager, the lookup finds
 * nothing.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>One of the boosts that run now, and how long it still does. What ends first stands first.</summary>
/// <param name="place">0 for the first.</param>
public sealed class HUDBoostPill(int place) : Component, IHUDButtonView
{
    /// <summary>
    /// HUDButtons makes this many pills, for places 0 to 2. A fourth boost gets a pill once one
    /// that ends earlier is gone.
    /// </summary>
    public const int MaxPillsVisible = 3;
    public const float Width = 104f;
    public const float Height = 36f;

    private const float RefreshInterval = 0.5f;

    private readonly Picture _icon = Kit.Icon();
    private readonly Picture _fill = new() { Sprite = Sprites.Get("ui/bar/green"), Type = PictureType.Filled, Touchable = false };
    private readonly OMBText _time = Kit.Text(FontSize.Size18, TextStyleType.BrownSh);
    private BoostsManager? _boostsManager;
    private PurchasableBoostsManager _purchasableBoosts = null!;
    private EventDirector _events = null!;

    public static Node Build(int place)
    {
        var (pill, touch) = (new HUDBoostPill(place), new Button());
        touch.Clicked += pill.OnClicked;
        return new Node($"Boost{place}", Kit.Panel("bar"), pill, touch, new GraphicRaycastTarget())
        {
            new Node("Fill", pill._fill).Filling(3f, 3f, 3f, 3f).TurnedToReader(),
            new Node("Icon", pill._icon).Sized(34f, 34f).At(TextAnchor.MiddleLeft, 2f).AtReadingSide(),
            new Node("Time", pill._time).Filling(34f, 2f, 4f, 2f),
        };
    }

    public void Initialize(Game game) =>
        (_boostsManager, _purchasableBoosts, _events) = (game.BoostsManager, game.PurchasableBoostsManager, game.EventDirector);

    protected override void OnEnable() => Run(Refresh());

    /// <summary>What makes a festival's points count more leads to the festival.</summary>
    private void OnClicked()
    {
        // The lookup is repeated here because the boost at this place may have changed since the
        // last refresh. Other kinds of boost, and events that can't be found, leave the tap
        // without sound or effect.
        if (FindBoost() is not EventPointsBoost boost || _events.GetEventById(boost.EventIdentifier) is not { } festival) return;
        AudioManager.PlayClip(Clip.Click);
        festival.RequestEventPopup();
    }

    private IEnumerator Refresh()
    {
        while (true)
        {
            // With no boost at this place the pill keeps its last look; hiding it is left to its
            // slot, which compares the number of active boosts with the place.
            if (FindBoost() is { Process: var process } boost)
            {
                _icon.Sprite = GetPicture(boost);
                // The bar shows what is left: at a completion of 0.25 it is filled to 0.75.
                _fill.FillAmount = 1f - process.CompletionPercentage;
                _time.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(process.RemainingTimeSeconds), timeSpanFormatting: TimeSpanFormatting.OnePart);
            }

            yield return Wait.RealSeconds(RefreshInterval);
        }
    }

    /// <summary>As many end before it as there are places before this one.</summary>
    private Boost? FindBoost()
    {
        if (_boostsManager is null) return null;
        var boosts = _boostsManager.ActiveBoosts;
        for (var i = 0; i < boosts.Count; i++)
        {
            // The rank is the number of boosts that end earlier, with the index deciding between
            // equal times. Ends of 50, 20 and 50 give the ranks 1, 0 and 2; without the index both
            // 50s would get rank 1 and place 2 would stay empty.
            var earlier = 0;
            for (var j = 0; j < boosts.Count; j++)
                if (j != i && (boosts[j].Process.EndTime, j).CompareTo((boosts[i].Process.EndTime, i)) < 0) earlier++;
            if (earlier == place) return boosts[i];
        }

        return null;
    }

    private Sprite GetPicture(Boost boost)
    {
        // Only a bought boost has a type to look up. Other boosts, and bought ones whose
        // identifier isn't in the list, get the general sign.
        if (boost is BoostShopBoost bought)
            foreach (var known in _purchasableBoosts.PurchasableBoosts)
                if (known.Properties.Identifier == bought.Identifier) return Sprites.Get(BoostPicture.GetPicture(known.Properties.BoostingType));
        return Sprites.Get("ui/sign/boost");
    }
}
