using System.Collections;

namespace Brambleholt.Ui;

/// <summary>Covers the island while another one takes its place. Who asks for it waits until nothing else is seen.</summary>
/// <param name="parkName">Of somebody else whom the player visits.</param>
public sealed class IslandLoadingPopupRequest(IslandId islandId, string? parkName = null) : PopupRequest(
    dismissable: false, showModalBackground: false, firstInQueue: true, hiddenHudRegions: HUDRegionFlags.All)
{
    public override bool OpensOnVisits => true;

    public IslandId IslandId => islandId;

    public ILocalizedString Destination => parkName is null ? islandId.ToLocalization() : Localization.Literal(parkName);

    public bool IsShowingPopup { get; private set; }

    /// <summary>The new island can be seen.</summary>
    public bool IsLoaded { get; private set; }

    public void SetIsShowingPopup() => IsShowingPopup = true;

    public void SetIsLoaded() => IsLoaded = true;
}

/// <summary>The voyage to another island: a boat sails towards it.</summary>
public sealed class IslandLoadingPopup : Popup<IslandLoadingPopupRequest>
{
    /// <summary>A shorter voyage would only flicker.</summary>
    private const float ShortestVoyage = 0.9f;

    public IslandLoadingPopup() : base(PopupShell.Page("IslandLoadingPopup", "world_map"))
    {
        Shell.CloseButton.Node.SetActive(false);
        Shell.Ribbon.Sized(460f, 78f).At(TextAnchor.LowerCenter, 0f, 84f);
        var sea = Shell.Window.Get<UIGradient>()!;
        (sea.TopColor, sea.BottomColor) = (Color.Hex("9BE6F0"), Color.Hex("3FB0D6"));
        var boat = new Node("Boat", Kit.Icon("life/boat/coral#0")).Sized(150f, 170f).At(TextAnchor.MiddleCenter, 0f, -60f);
        Voyage = new Tweener
        {
            Tracks =
            [
                new AnchoredPositionXTweenerTrack { Component = boat.Box!, From = -420f, To = -210f, Duration = 2.4f, Curve = Curve.Linear() },
                new AnchoredPositionYTweenerTrack { Component = boat.Box!, From = -190f, To = -95f, Duration = 2.4f, Curve = Curve.Linear() },
            ],
        };
        Shell.Content.Filling();
        Shell.Content.Add(new Node("Waves", new Picture { Sprite = Sprites.Get("ui/sea"), Type = PictureType.Tiled, Touchable = false }).Filling());
        Shell.Content.Add(new Node("Island", IslandImage).Sized(620f, 350f).At(TextAnchor.MiddleCenter, 60f, 70f));
        Shell.Content.Add(boat);
        Shell.Content.Add(new Node("Voyage", Voyage));
    }

    public Picture IslandImage { get; } = Kit.Icon();

    public Tweener Voyage { get; }

    public override string AnalyticsScreenName => "island_loading";

    /// <summary>It goes by itself.</summary>
    public override void OnCloseClicked()
    {
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        IslandImage.Sprite = Sprites.Get(Request.IslandId.GetPictureName());
        Shell.Title.LocalizedString = Request.Destination;
        Voyage.PlayFromStart();
        Run(Cover(Request));
    }

    private IEnumerator Cover(IslandLoadingPopupRequest request)
    {
        while (!IsOpened) yield return null;
        // The map from which the journey began, and whatever else is open, stays behind.
        foreach (var below in PopupManager.OpenedPopupRequests.Where(opened => opened != request).ToArray()) PopupManager.ClosePopup(below, instant: true);
        yield return null;
        request.SetIsShowingPopup();
        yield return Wait.Seconds(ShortestVoyage);
        while (!request.IsLoaded) yield return null;
        ClosePopup();
    }
}
