namespace Brambleholt.World;

public sealed class StartingCranesAbTestProperties(IPropertyDictionaryRoot root)
    : LocalAbTestProperties<int>(root.GetPropertyDictionary("startingCranesAbTest"))
{
    public override string ValueToString(int value) => value.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public override int StringToValue(string text) =>
        int.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var value) ? value : 0;
}

public sealed class CraneManagerProperties(IPropertyDictionaryRoot root)
{
    private readonly IPropertyDictionary _properties = root.GetPropertyDictionary("craneManager");

    public Currency HireCraneCost => _properties.GetProperty<Currency>("hireCraneCost");

    public double HireCraneTimeHours => _properties.GetProperty<double>("hireCraneTimeHours");

    public StartingCranesAbTestProperties StartingCranesAbTestProperties { get; } = new(root);
}

/// <summary>How much can be built at a time. Cranes that are earned stay; hired ones leave after a day.</summary>
public sealed class CraneManager(
    StorageDictionary storage,
    CraneManagerProperties properties,
    LocalAbTestManager localAbTestManager,
    RoutineRunner routineRunner,
    GameState gameState,
    GameEventSequenceManager gameEventSequenceManager,
    PopupManager popupManager)
    : LimitedWorkManager<INeedCrane>(storage, routineRunner, localAbTestManager.GetValue(properties.StartingCranesAbTestProperties))
{
    /// <summary>The player was asked to hire one and didn't want to.</summary>
    public event Action? CraneHireCanceledEvent;

    public Currency HireCraneCost => properties.HireCraneCost;

    public double TemporaryCraneTimeHours => properties.HireCraneTimeHours;

    public override double TemporaryWorkerTimeSeconds => TemporaryCraneTimeHours * 3600.0;

    /// <summary>Does the work at once, or asks the player to hire a crane and does it then.</summary>
    public void CheckCraneAvailable(
        Action? craneAvailableAction, Action? cancelAction = null, int requiredCraneCount = 1, PopupSequence? linkedPopupSequence = null)
    {
        if (AvailableWorkerCount >= requiredCraneCount)
        {
            craneAvailableAction?.Invoke();
            return;
        }

        var request = GenericPopupRequest.HireCranePopup(HireCraneCost, Hire, Cancel);
        if (linkedPopupSequence is null) popupManager.RequestInActiveSequence(request);
        else popupManager.RequestInSequence(linkedPopupSequence, request);

        void Hire() => TryHireCrane(() => CheckCraneAvailable(craneAvailableAction, cancelAction, requiredCraneCount, linkedPopupSequence));

        void Cancel()
        {
            cancelAction?.Invoke();
            CraneHireCanceledEvent?.Invoke();
        }
    }

    /// <summary>Takes on a crane for a day. It comes as a currency, like every other that is earned.</summary>
    /// <param name="hired">Called also when it comes later, since something was missing.</param>
    public bool TryHireCrane(Action? hired = null)
    {
        if (!gameState.SpendCurrencies(HireCraneCost, CurrenciesSpentReason.CraneHire, () => TryHireCrane(hired))) return false;
        gameState.EarnCurrencies(Currency.TemporaryCraneCurrency(1), CurrenciesEarnedReason.HireCrane, FlyingCurrenciesData.Default);
        gameEventSequenceManager.LogCraneBoughtOrHired(hired: true);
        hired?.Invoke();
        return true;
    }

    public override void AddPermanentWorkers(int count, FlyingCurrenciesData flyingCurrenciesData)
    {
        base.AddPermanentWorkers(count, flyingCurrenciesData);
        gameEventSequenceManager.LogCranesAcquired(count);
    }

    public override void AddTemporaryWorkers(int count, FlyingCurrenciesData flyingCurrenciesData)
    {
        base.AddTemporaryWorkers(count, flyingCurrenciesData);
        gameEventSequenceManager.LogCranesAcquired(count);
    }
}
