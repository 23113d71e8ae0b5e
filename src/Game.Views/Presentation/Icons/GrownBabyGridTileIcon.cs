namespace Brambleholt.Presentation;

/// <summary>Somebody in this home is small no more, and would like to hear it.</summary>
public sealed class GrownBabyGridTileIcon : ButtonGridTileIcon
{
    public required Picture Baby { get; init; }

    public void Initialize(Animal baby, Action onClicked)
    {
        Baby.Sprite = Sprites.Get(baby.Properties.PictureName);
        Initialize(onClicked);
    }
}
