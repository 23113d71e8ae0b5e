namespace Brambleholt.Habitats;

/// <summary>What is in the basket: a baby, or better chances next time.</summary>
/// <param name="process">The pair; null when the baby was born before the game was closed.</param>
public sealed class BirthPopupRequest(BreedingSlot slot, Animal? mother, BreedingProcess? process) : PopupRequest(dismissable: false, hiddenHudRegions: HUDRegionFlags.All)
{
    public BreedingSlot Slot => slot;

    public Animal? Baby { get; } = slot.Baby;

    public Animal? Mother => mother;

    public BreedingProcess? Process => process;

    /// <summary>It is settled before the cloth is lifted: whoever leaves now finds it so.</summary>
    public static void Reveal(BreedingSlot slot, Game game)
    {
        var process = slot.Reveal();
        if (process is null && slot.State != BreedingSlotState.Revealed) return;
        var mother = process?.Mother
            ?? slot.Baby?.Parents
                .Select(game.BreedingOpportunities.FindAnimal)
                .FirstOrDefault(static parent => parent is { Properties.Gender: AnimalGender.Female });
        game.PopupManager.RequestInActiveSequence(new BirthPopupRequest(slot, mother, process));
    }
}
