namespace Brambleholt.Habitats;

/// <summary>What the player is told and asked about his animals' lives.</summary>
public static class AnimalMessages
{
    /// <summary>Childhood is over: shall it grow up, or stay small a little longer?</summary>
    public static GenericPopupRequest Matures(Animal animal, AnimalMaturingModule maturing) => new GenericPopupRequest("animal_matures")
        .SetTexts(Localization.Format(Localization.Key("about_to_mature"), Localization.Literal(animal.Name)), animal.Properties.LocalizedDescription)
        .SetIcon(Sprites.Get(animal.Properties.PictureName))
        .SetGoldButton(new ButtonSettings(Localization.Key("stay_small"), () => maturing.TryExtendDuration(), UpperCurrency: maturing.MatureCost))
        .SetGreenButton(new ButtonSettings(Localization.Key("grow_up"), () => animal.AssignedBuilding?.MatureAnimal(animal)));

    public static GenericPopupRequest HasRetired(Animal animal) => new GenericPopupRequest("animal_retired")
        .SetTexts(Localization.Literal(animal.Name), Localization.Format(Localization.Key("x_has_retired"), Localization.Literal(animal.Name)))
        .SetIcon(Sprites.Get(animal.Properties.PictureName))
        .SetGreenOkButton();

    public static GenericPopupRequest NoRoom(HabitatGridObjectProperties properties) => new GenericPopupRequest("no_room")
        .SetTexts(properties.LocalizedName, Localization.Format(Localization.Key("x_not_enough_space_for_y"), Localization.PluralKey("habitat", 1)))
        .SetIcon(Sprites.Get(properties.PictureName))
        .SetGreenOkButton();
}
