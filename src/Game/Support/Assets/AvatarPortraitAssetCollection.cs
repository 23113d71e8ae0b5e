namespace Brambleholt.Support;

/// <summary>The faces that players choose for themselves.</summary>
public static class AvatarPortraitAssetCollection
{
    public static Sprite GetAsset(AvatarPortraitType type) => Sprites.Get($"avatar/{(int)(Enum.IsDefined(type) ? type : AvatarPortraitType.Avatar00):00}");
}
