/*
 * Offers a banner for the picture file given to Tell, and opens that file at a tap.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Ui;

/// <summary>A tap opens the picture.</summary>
[method: SetsRequiredMembers]
public sealed class HUDPictureTakenBannerView() : HUDPictureBannerView("PictureTaken")
{
    public override int Priority => 5;

    public new void Initialize(PopupManager popupManager) => base.Initialize(popupManager);

    /// <summary>
    /// While one picture waits or shows, the next gets no banner.
    /// </summary>
    public void Tell(string file) => TryShowBanner(() => Show(Sprites.Get("ui/sign/camera"), Localization.Key("picture_taken")), () => Snapshot.Viewer(file));

    protected override bool IsToldBy(PopupRequest request) => false;
}
