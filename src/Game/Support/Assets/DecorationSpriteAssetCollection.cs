/*
 * Turns a kind of decoration into the name of its sign and fetches that picture.
 */
namespace Brambleholt.Support;

/// <summary>A picture for each kind of decoration.</summary>
public static class DecorationSpriteAssetCollection
{
    /// <summary>
    /// The names are written out because some differ from the type, as Park with its leaf. A kind
    /// without a line here shows the toy.
    /// </summary>
    public static Sprite GetAsset(DecorationType type) => Sprites.Get(type switch
    {
        DecorationType.Tree => "ui/sign/tree",
        DecorationType.Bush => "ui/sign/bush",
        DecorationType.Lantern => "ui/sign/lantern",
        DecorationType.Bench => "ui/sign/bench",
        DecorationType.Park => "ui/sign/leaf",
        DecorationType.Fountain => "ui/sign/fountain",
        DecorationType.Flower => "ui/sign/flower",
        DecorationType.Statue => "ui/sign/statue",
        DecorationType.Plaza => "ui/sign/plaza",
        DecorationType.Sign => "ui/sign/signpost",
        DecorationType.TrashCan => "ui/sign/trash",
        _ => "ui/sign/toy",
    });
}
