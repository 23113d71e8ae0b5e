/*
 * Reads the "animals" section once and turns its starter keys into species, for which the list of
 * habitat objects must exist already.
 */
namespace Brambleholt.Habitats;

/// <summary>Names for animals, and the species among which a new player chooses.</summary>
public sealed class AnimalsProperties
{
    public AnimalsProperties(IPropertyDictionaryRoot root, HabitatGridObjectPropertiesList habitatGridObjectPropertiesList)
    {
        var properties = root.GetPropertyDictionary("animals");
        MaleNames = properties.GetPropertyList<string>("maleNames");
        FemaleNames = properties.GetPropertyList<string>("femaleNames");
        // The order of the keys is kept. A key without a species is logged and left out, so the
        // list can be shorter than the data.
        StarterSpecies = habitatGridObjectPropertiesList.GetAllSpeciesProperties(properties.GetPropertyList<string>("starterSpecies"));
    }

    public IReadOnlyList<string> MaleNames { get; }

    public IReadOnlyList<string> FemaleNames { get; }

    public IReadOnlyList<SpeciesProperties> StarterSpecies { get; }
}
