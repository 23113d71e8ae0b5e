namespace Brambleholt.Habitats;

/// <summary>What the player is told and asked about his animals' lives.</summary>
public static class AnimalMessages
{
    public static GenericPopupRequest NoRoom(HabitatGridObjectProperties properties) => new GenericPopupRequest("no_room")
        .SetTexts(properties.LocalizedName, Localization.Format(Localization.Key("x_not_enough_space_for_y"), Localization.PluralKey("habitat", 1)))
        .SetIcon(Sprites.Get(properties.PictureName))
        .SetGreenOkButton();
}
