/*
 * Finds the background by its type's name; an undefined value falls back to Blue.
 */
namespace Brambleholt.Support;

/// <summary>What stands behind the faces.</summary>
public static class AvatarBackgroundAssetCollection
{
    public static Sprite GetAsset(AvatarBackgroundType type) => Sprites.Get($"avatar/back/{(Enum.IsDefined(type) ? type : AvatarBackgroundType.Blue)}");
}
