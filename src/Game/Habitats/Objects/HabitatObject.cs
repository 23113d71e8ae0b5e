/*
 * Adds a flip to the common crate and habitat behaviour, for objects that aren't animals. The flip
 * decides through IsTurned which tiles Area covers, and is saved beside the base values. A hut
 * counts as required only while its habitat has an active breeding process and it is that
 * habitat's FamilyHut, so a spare one can still be stored.
 */
namespace Brambleholt.Habitats;

/// <summary>A tray, a toy, a hut or something pretty.</summary>
public sealed class HabitatObject(
    StorageDictionary storage,
    HabitatObjectProperties properties,
    GridIndex index,
    GridObjectObtainSource obtainSource,
    GridTileDependencies services,
    HabitatBuilding? habitat) : HabitatBaseObject(storage, properties, index, obtainSource, services, habitat)
{
    private const string IsFlippedKey = "IsFlipped";

    public HabitatObjectProperties Properties => properties;

    /// <summary>
    /// Relative to the habitat: a preview seen flipped in a flipped habitat gives false here. The
    /// initializer runs before the base constructor, so Area is already right when that resumes
    /// crane work.
    /// </summary>
    public bool IsFlipped { get; private set; } = storage.Get(IsFlippedKey, false);

    public override CraneJobType JobType => CraneJobType.HabitatObject;

    public override CurrenciesEarnedReason RevealReason => CurrenciesEarnedReason.ConstructHabitatObject;

    public override CurrenciesSpentReason PrepareRevealReason => CurrenciesSpentReason.ConstructHabitatObject;

    public override CurrenciesSpentReason SpeedupPrepareRevealReason => CurrenciesSpentReason.SpeedupHabitatObjectReveal;

    public override ILocalizedString SpeedUpLocalization =>
        Localization.Format(Localization.Key("this_x_is_waiting_to_be_finished"), Localization.PluralKey("item", 1));

    /// <summary>Nobody takes the hut away from a couple.</summary>
    public override bool IsRequiredByActiveBreedingProcess =>
        properties.RequiredForBreeding && AssignedBuilding is { HasActiveBreedingProcess: true, FamilyHut: var hut } && hut == this;

    protected override bool IsTurned => IsFlipped;

    /// <summary>Its home must hear of it if it covers other tiles then.</summary>
    public void Flip(bool isFlipped)
    {
        if (IsFlipped == isFlipped) return;
        // Changed before the event, so that listeners read the new Area.
        IsFlipped = isFlipped;
        TellFlipped();
    }

    public override StorageDictionary Serialize()
    {
        // Writes to the same Storage that is returned below, so the flip joins the base values.
        base.Serialize();
        Storage.Set(IsFlippedKey, IsFlipped);
        return Storage;
    }
}
