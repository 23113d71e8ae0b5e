namespace Brambleholt.World;

/// <summary>Something that a guest can like best: a kind of building, or of animal.</summary>
public sealed record FavoriteObject(string BaseKey, string PictureName, string StringReference, BuildingProperties? Building = null, SpeciesProperties? Species = null)
{
    public ILocalizedString LocalizedName => Localization.Key(StringReference);
}
