/*
 * Builds the node tree that the picture banners share and connects its two buttons to the base
 * class. The one over the arrow runs OnBannerClicked, which hides the banner and leads on; the one
 * over the rest runs HideBanner, which only hides it.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Ui;

/// <summary>A banner that shows what it is about, says it, and leads there with its arrow. A tap beside that puts it away.</summary>
public abstract class HUDPictureBannerView : BaseHUDBannerView
{
    private const float TouchWidth = 84f;

    /// <summary>
    /// ShowTweener is required and set in here. Derived constructors must carry the attribute too,
    /// since they chain to this one.
    /// </summary>
    [SetsRequiredMembers]
    protected HUDPictureBannerView(string name)
    {
        var node = new Node(name, Kit.Panel("tooltip"));
        ShowTweener = HUDView.SlideFromTop(node, HUDView.BannerTop);
        var touch = new Button();
        touch.Clicked += OnBannerClicked;
        var rest = new Button();
        rest.Clicked += HideBanner;
        node.With(
            new Node("Picture", Picture).Sized(84f, 76f).At(TextAnchor.MiddleLeft, 12f, 2f),
            new Node("Text", BannerText).Filling(104f, 8f, 66f, 6f),
            new Node("Arrow", Kit.Icon("ui/round/green")) { new Node("Sign", Kit.Icon(Kit.OnwardSign)).Filling(9f, 10f, 9f, 8f) }.Sized(46f, 46f).At(TextAnchor.MiddleRight, -12f),
            new Node("Rest", new GraphicRaycastTarget(), rest).Filling(),
            new Node("Touch", new GraphicRaycastTarget(), touch).Sized(TouchWidth, 92f).At(TextAnchor.MiddleRight));
        node.InReadingOrder();
        node.Sized(HUDView.BannerWidth, 92f).At(TextAnchor.UpperCenter);
        node.Add(ShowTweener);
        node.Add(Touch);
        node.Add(this);
    }

    protected Picture Picture { get; } = Kit.Icon();

    protected OMBText BannerText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);

    /// <summary>
    /// Belongs in the update action of a request: called earlier, it would overwrite a banner of
    /// the same kind that is still to be seen.
    /// </summary>
    protected void Show(Sprite? picture, ILocalizedString text) => (Picture.Sprite, BannerText.LocalizedString) = (picture, text);
}
