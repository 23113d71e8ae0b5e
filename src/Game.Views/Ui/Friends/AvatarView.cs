/*
 * Shows a portrait on a coloured background, with a spinner in the portrait's place while the
 * profile is still empty. Build makes the nodes and starts with the sample face; afterwards the
 * Update methods swap sprites on the same pictures.
 */
namespace Brambleholt.Ui;

/// <summary>Somebody's face before the colour that he has chosen.</summary>
public sealed class AvatarView : Component
{
    public required Picture AvatarPortraitImage { get; init; }

    public required Picture AvatarBackgroundFrame { get; init; }

    /// <summary>Turns until it is known what he looks like.</summary>
    public required Node LoadingBar { get; init; }

    public static AvatarView Build(float size)
    {
        var view = new AvatarView
        {
            AvatarPortraitImage = Kit.Icon(),
            AvatarBackgroundFrame = Kit.Icon(),
            LoadingBar = Kit.Spinner().Sized(size * 0.5f, size * 0.5f).At(TextAnchor.MiddleCenter),
        };
        // The measures follow from size: at 84 the spinner is 42 wide and the portrait is inset by
        // about 10.9 on each side, leaving about 62.
        _ = new Node("Avatar", view)
        {
            new Node("Background", view.AvatarBackgroundFrame).Filling(),
            new Node("Portrait", view.AvatarPortraitImage).Filling(Insets.All(size * 0.13f)),
            view.LoadingBar,
        }.Sized(size, size);
        view.SetDummyVisuals();
        return view;
    }

    public void UpdatePortrait(AvatarPortraitType type)
    {
        LoadingBar.SetActive(false);
        AvatarPortraitImage.Node.SetActive(true);
        AvatarPortraitImage.Sprite = AvatarPortraitAssetCollection.GetAsset(type);
    }

    public void UpdateBackground(AvatarBackgroundType type) => AvatarBackgroundFrame.Sprite = AvatarBackgroundAssetCollection.GetAsset(type);

    public void UpdateVisuals(AvatarPortraitType portrait, AvatarBackgroundType background)
    {
        UpdatePortrait(portrait);
        UpdateBackground(background);
    }

    public void UpdateVisuals(ProfileData profile)
    {
        // Missing values fall back to Avatar00 and Blue. This call also stops the spinner and
        // shows the portrait, so the two lines below must come after it, or an empty profile would
        // show the fallback face as if it were real.
        UpdateVisuals(profile.GetEnum(ProfileData.AvatarPortraitKey, AvatarPortraitType.Avatar00), profile.GetEnum(ProfileData.AvatarBackgroundKey, AvatarBackgroundType.Blue));
        LoadingBar.SetActive(profile.IsEmpty);
        AvatarPortraitImage.Node.SetActive(!profile.IsEmpty);
    }

    /// <summary>The sample friend.</summary>
    public void SetDummyVisuals() => UpdateVisuals(AvatarPortraitType.DummyAvatar, AvatarBackgroundType.Gold);
}
