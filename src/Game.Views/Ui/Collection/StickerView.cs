/*
 * Builds the node for one sticker: a panel with picture and name, in a material that tells locked
 * from unlocked. A new sticker also gets a badge and a tween that presses it on. With setSeen the
 * sound is played and the sticker marked, so its next build is plain.
 */
namespace Brambleholt.Ui;

/// <summary>A place in the sticker book: an outline first, then the sticker, which is pressed on before the player's eyes.</summary>
public static class StickerView
{
    /// <summary>
    /// Overshoots to 1.04 at seven tenths of the time, falls back to 0.97 and rests at 1, which
    /// gives the press a small bounce.
    /// </summary>
    private static readonly Curve Press = new(new CurveKey(0f, 0f, 0f, 1f), new CurveKey(0.7f, 1.04f), new CurveKey(0.85f, 0.97f), new CurveKey(1f, 1f));

    /// <param name="setSeen">Whoever sees it here has seen it.</param>
    public static Node Build(Sticker sticker, float width, float height, bool setSeen)
    {
        var picture = Kit.Icon(sticker.Species.Animals[0].PictureName);
        picture.ApplyMaterial(MaterialAssetCollection.GetAsset(sticker.IsUnlocked ? MaterialType.UISticker : MaterialType.UIStickerLocked));
        var (face, name) = (new Node("Picture", picture), Kit.Text(sticker.Species.StringReference, FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18));
        var view = new Node(sticker.Species.FullBaseKey, Kit.Panel("well"))
        {
            face.Filling(16f, 40f, 16f, 12f),
            new Node("Name", name).AlongBottom(32f, 6f, 8f, 8f),
        }.Sized(width, height);
        if (!sticker.IsNew) return view;
        var press = new Tweener
        {
            PlayOnStart = true,
            Tracks =
            [
                new TransformScaleTweenerTrack { Component = face, From = new Vector3(1.7f, 1.7f, 1f), To = Vector3.One, Delay = 0.4f, Duration = 0.4f, Curve = Press },
                new TransformRotationZTweenerTrack { Component = face, From = 14f, To = 0f, Delay = 0.4f, Duration = 0.4f },
            ],
        };
        face.Add(press);
        view.Add(new Node("New", Kit.Icon("ui/badge")).Sized(26f, 26f).At(TextAnchor.UpperRight, 4f, 4f));
        if (setSeen)
        {
            // The press runs from 0.4 to 0.8 seconds, so the sound falls a little past its middle.
            AudioManager.PlayClip(Clip.Sticker, delay: 0.62f);
            // Comes after IsNew was read, so the press still plays this once. Without setSeen,
            // badge and press return at each build.
            sticker.SetSeen();
        }

        return view;
    }
}
