/*
 * Offers a banner when the animal finds change and the current finder has a home. What Tell passes
 * on runs only later: the picture and text are filled in as the banner's turn comes, a tap scrolls
 * to the home, and the request is dropped if the finder has changed by then.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Ui;

/// <summary>Somebody has found something at home and would like to show it.</summary>
[method: SetsRequiredMembers]
public sealed class HUDAnimalFindBannerView() : HUDPictureBannerView("AnimalFind")
{
    private Game? _game;

    public void Initialize(Game game)
    {
        _game = game;
        Initialize(game.PopupManager);
        game.AnimalFinds.ChangedEvent += Tell;
    }

    protected override bool IsToldBy(PopupRequest request) => false;

    protected override void OnDestroy()
    {
        if (_game is not null) _game.AnimalFinds.ChangedEvent -= Tell;
        base.OnDestroy();
    }

    private void Tell()
    {
        var game = _game!;
        // Without a building there is nowhere to scroll to, so nothing is scheduled.
        if (game.AnimalFinds.Finder is not { AssignedBuilding: { } home } finder) return;
        TryShowBanner(
            () => Show(Sprites.Get(finder.Properties.PictureName), Localization.Format(Localization.Key("animal_found_something"), finder.LocalizedGivenName)),
            () => game.IslandsManager.ScrollTo(home),
            () => game.AnimalFinds.Finder == finder);
    }
}
