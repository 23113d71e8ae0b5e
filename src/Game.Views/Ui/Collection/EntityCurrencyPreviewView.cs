/*
 * Draws a small square picture of an entity currency, either as two fanned cards with an animal or
 * as a building with a wheel in its corner. Build makes both pictures once, one over the other,
 * and keeps hold of the parts that change. Initialize then shows the group that fits the
 * properties and sets sprites and material; it can be called again to turn the same view to
 * another entity.
 */
namespace Brambleholt.Ui;

/// <summary>Cards or parts as a picture: a fan of cards with their animal on top, or a machine with the wheel that it needs.</summary>
public sealed class EntityCurrencyPreviewView : Component
{
    /// <summary>
    /// Width of a card as a share of its height. At size 96 a card is 0.94 × 96 = 90.2 high and
    /// 0.76 of that, 68.6, wide.
    /// </summary>
    private const float CardShape = 0.76f;

    public required Node Cards { get; init; }

    /// <summary>
    /// Both cards of the fan, the back one first; they change colour together.
    /// </summary>
    public required IReadOnlyList<Picture> CardFaces { get; init; }

    public required Picture AnimalImage { get; init; }

    public required Node Parts { get; init; }

    public required Picture BuildingImage { get; init; }

    /// <summary>Below the wheel, in the colour of its rarity.</summary>
    public required Picture PartsFace { get; init; }

    /// <param name="size">Its height; it is about as wide.</param>
    public static EntityCurrencyPreviewView Build(float size)
    {
        Picture[] faces = [Kit.Panel("card/common"), Kit.Panel("card/common")];
        // The faces are mere pictures and should not take touches meant for what lies around or
        // behind them.
        foreach (var face in faces) face.Touchable = false;
        var (animal, building, parts) = (Kit.Icon(), Kit.Icon(), Kit.Panel("card/common"));
        parts.Touchable = false;
        var (width, height) = (size * CardShape * 0.94f, size * 0.94f);
        var back = new Node("Back", faces[0]).Sized(width, height).At(TextAnchor.MiddleCenter, size * 0.09f, 0f);
        var front = new Node("Front", faces[1])
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(),
            new Node("Animal", animal).Filling(size * 0.04f, size * 0.05f, size * 0.04f, size * 0.05f),
            new Node("Paw", Kit.Icon("currency/Card")).Sized(size * 0.3f, size * 0.3f).At(TextAnchor.UpperLeft, -size * 0.05f, size * 0.04f),
        }.Sized(width, height).At(TextAnchor.MiddleCenter, -size * 0.05f, 0f);
        // The cards lean to opposite sides, 12 degrees apart, which together with their shifted
        // centres makes the fan.
        back.LocalEuler = new Vector3(0f, 0f, -9f);
        front.LocalEuler = new Vector3(0f, 0f, 3f);
        var view = new EntityCurrencyPreviewView
        {
            Cards = new Node("Cards") { back, front }.Filling(),
            CardFaces = faces,
            AnimalImage = animal,
            Parts = new Node("Parts")
            {
                new Node("Building", building).Filling(0f, 0f, 0f, 0f),
                new Node("Rarity", parts) { new Node("Wheel", Kit.Icon("currency/Part")).Filling(size * 0.03f, size * 0.03f, size * 0.03f, size * 0.03f) }
                    .Sized(size * 0.42f, size * 0.42f).At(TextAnchor.LowerRight),
            }.Filling(),
            BuildingImage = building,
            PartsFace = parts,
        };
        // Both groups are in the node from here on; until Initialize hides one, they overlap.
        _ = new Node("Preview", view) { view.Cards, view.Parts }.Fixed(size, size);
        return view;
    }

    public void Initialize(EntityCurrencyProperties properties, bool isLocked = false)
    {
        // Whatever is not CardProperties is drawn as a part. A locked entity can get another card
        // colour, since the lock goes into the visual rarity.
        var (isCard, card) = (properties is CardProperties, Sprites.Get($"ui/card/{GridObjectItemView.GetCard(properties.GetVisualRarity(isLocked))}"));
        Cards.SetActive(isCard);
        Parts.SetActive(!isCard);
        foreach (var face in CardFaces) face.Sprite = card;
        PartsFace.Sprite = card;
        var picture = isCard ? AnimalImage : BuildingImage;
        picture.Sprite = Sprites.Get(properties.PictureName);
        // Set in both cases, not just when locked, so a view used again for an unlocked entity
        // loses the locked look.
        picture.ApplyMaterial(MaterialAssetCollection.GetAsset(isLocked ? MaterialType.UITransparentLocked : MaterialType.UITransparent));
    }
}
