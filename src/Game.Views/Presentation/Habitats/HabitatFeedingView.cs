/*
 * Keeps the hunger sign of a habitat up to date and plays the answer to each attempt at feeding.
 * Changes in needs or suspension lead to UpdateNeeds, which shows or removes the sign; pressing
 * the sign leads to Feed. The outcome comes back separately, through the needs module's event, and
 * OnFulfillNeedsAttempted turns it into thanks and a meal or into a refusal with its reason.
 */
using System.Collections;
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>The sign of a home whose animals are hungry, and how they like what they get.</summary>
public sealed class HabitatFeedingView : Component
{
    private const GamePlayMode FeedModes = GamePlayMode.Normal | GamePlayMode.FeedMode | GamePlayMode.SupplyMode;

    private const float SecondsBetweenAnimals = 0.2f;

    private HabitatBuilding? _habitat;
    private HabitatBuildingView _home = null!;
    private Node _plingParent = null!;

    /// <summary>Whether there is a sign that its animals are hungry.</summary>
    public event Action<bool>? NeedsWarningIconVisibilityChangedEvent;

    /// <summary>For a guide to point at.</summary>
    public Box? NeedsWarningIconMaskTransform => _home.GridTileIconManager.GetIcon(GridTileIconType.NeedsWarning)?.MaskTransform;

    public void Initialize(HabitatBuilding habitat, HabitatBuildingView home, OverlayManager overlayManager)
    {
        (_habitat, _home, _plingParent) = (habitat, home, overlayManager.Node);
        habitat.NeedsModule.NeedsChangedEvent += UpdateNeeds;
        habitat.NeedsModule.FulfillNeedsAttemptedEvent += OnFulfillNeedsAttempted;
        habitat.SuspensionRefreshedEvent += UpdateNeeds;
        // Sets the sign for the present state. Whoever subscribes to the visibility event later
        // than this has missed the first call.
        UpdateNeeds();
    }

    protected override void OnDestroy()
    {
        if (_habitat is null) return;
        _habitat.NeedsModule.NeedsChangedEvent -= UpdateNeeds;
        _habitat.NeedsModule.FulfillNeedsAttemptedEvent -= OnFulfillNeedsAttempted;
        _habitat.SuspensionRefreshedEvent -= UpdateNeeds;
    }

    private void UpdateNeeds()
    {
        var isHungry = _habitat is { IsActive: true, IsSuspended: false, NeedsModule.RequiredNeeds: > 0 };
        _home.GridTileIconManager.HandleIcon<NeedsWarningGridTileIcon>(GridTileIconType.NeedsWarning, isHungry, icon => icon.Initialize(_habitat!.NeedsModule, Feed), FeedModes);
        // Raised after each update, even if the answer is the same as before, so listeners must
        // bear repetition.
        NeedsWarningIconVisibilityChangedEvent?.Invoke(isHungry);
    }

    private void Feed()
    {
        _home.PlayHop();
        _habitat!.Feed();
    }

    /// <summary>One animal after another gets its share.</summary>
    private IEnumerator ServeFood(CurrencyType food)
    {
        // Copied because the routine pauses inside the loop, and animals may come or go meanwhile;
        // changing a collection while it is enumerated would throw.
        foreach (var animal in _habitat!.Grid.AllAnimals.ToArray())
        {
            // An animal with no view is skipped, though its pause remains. With five animals the
            // last is served about 0.8 seconds after the first.
            _home.FindView(animal)?.PlayFed(food);
            yield return Wait.Seconds(SecondsBetweenAnimals);
        }
    }

    private void OnFulfillNeedsAttempted(FulfillNeedsResult result, CurrencyType food)
    {
        if (result == FulfillNeedsResult.Success)
        {
            AudioManager.PlayClip(Clip.CollectCurrency);
            Run(ServeFood(food));
            _home.PlingManager.ShowPling(_plingParent, Localization.Key("thank_you"), TextStyleType.BlackShSt);
            return;
        }

        AudioManager.PlayRefusal();
        _home.PlingManager.ShowPling(_plingParent, GetRefusal(result), TextStyleType.RedShSt);
    }

    private ILocalizedString GetRefusal(FulfillNeedsResult result)
    {
        // Used by the two answers that name the food; the other two do not need it.
        var wanted = _habitat!.NeedsModule.CurrentNeedsType.ToLocalizationInSentence(Localization.Many);
        // Success never gets here, as the caller has returned by then. Results without a line of
        // their own are told as a missing zookeeper.
        return result switch
        {
            FulfillNeedsResult.WrongNeedsType => Localization.Format(Localization.Key("missing_0"), wanted),
            FulfillNeedsResult.AmountTooLow => Localization.Format(Localization.Key("not_enough_0"), wanted),
            FulfillNeedsResult.MissingRoad => Localization.Key("zookeeper_cannot_reach_habitat"),
            _ => Localization.Format(Localization.Key("missing_0"), Localization.Key("zookeeper$1")),
        };
    }
}
