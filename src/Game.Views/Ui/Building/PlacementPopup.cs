namespace Brambleholt.Ui;

/// <summary>The bar below the island for as long as something is carried to its place. It says what is good or bad about the place.</summary>
public abstract class PlacementPopup<T> : Popup<T> where T : PopupRequest
{
    protected PlacementPopup(PlacementBar bar) : base(bar.Shell)
    {
        Bar = bar;
        bar.FlipButton.Clicked += OnFlipClicked;
        bar.StoreButton.Clicked += OnStoreClicked;
        bar.CancelButton.Clicked += OnCloseClicked;
        bar.ConfirmButton.Clicked += OnConfirmClicked;
    }

    public PlacementBar Bar { get; }

    public override string AnalyticsScreenName => "build_confirm";

    /// <summary>Where it can't stand, the player goes on looking.</summary>
    public void OnConfirmClicked()
    {
        if (Bar.Hint == PlacementHint.Bad)
        {
            Bar.Refuse();
            return;
        }

        AudioManager.PlayClip(Clip.Click);
        Place();
    }

    public void OnFlipClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        Flip();
    }

    public void OnStoreClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        Store();
    }

    /// <summary>The tile in the middle of the screen.</summary>
    protected static GridIndex GetViewedIndex() =>
        Picker.WorldCamera is { Alive: true } camera ? GridGeometry.ToIndex(camera.Node.Position) : GridIndex.Invalid;

    protected abstract void Place();

    protected abstract void Flip();

    /// <summary>Takes it off the island.</summary>
    protected abstract void Store();
}
