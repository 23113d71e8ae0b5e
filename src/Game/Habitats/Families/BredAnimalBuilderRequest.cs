namespace Brambleholt.Habitats;

/// <summary>Leads a baby from the nursery to its first home, next to its mother if there is room.</summary>
public sealed class BredAnimalBuilderRequest : HabitatObjectBuilderRequest
{
    private readonly BreedingSlot _slot;
    private readonly Animal _baby;

    public BredAnimalBuilderRequest(BreedingSlot slot, Animal baby) : base(baby.Properties, Currencies.Empty, durationSeconds: 0.0)
    {
        (_slot, _baby) = (slot, baby);
        // Whoever sees it arrive takes the blanket off.
        if (baby.CurrentObjectState == ObjectState.Transporting) baby.TryStartPreparingReveal(instant: true);
    }

    public override HabitatBaseObject HabitatGridObject => _baby;

    public override BuildingAnimationSource Source => BuildingAnimationSource.BreedingCenter;

    public override GridObjectObtainSource ObtainSource => GridObjectObtainSource.Breeding;

    public override void OnHabitatObjectBuilt(HabitatBaseObject gridObject) => _slot.OnBabyPlaced();
}
