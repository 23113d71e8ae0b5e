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
        FirstMoment.Protect(bar.ConfirmButton);
        bar.ConfirmButton.Clicked += OnConfirmClicked;
    }

    public PlacementBar Bar { get; }

    public override string AnalyticsScreenName => "build_confirm";

    /// <summary>Where it can't stand, the player goes on looking. What he has lost from sight he sees again before he pays.</summary>
    public void OnConfirmClicked()
    {
        if (Place is { } place && Picker.WorldCamera is { Alive: true } camera && !IsSeen(camera, place))
        {
            AudioManager.PlayClip(Clip.Click);
            Game.IslandsManager.CurrentIsland?.CameraOperator.ScrollTo(place);
            return;
        }

        if (Bar.Hint == PlacementHint.Bad)
        {
            Bar.Refuse();
            return;
        }

        if (!Bar.Question.Allows(Gold)) return;
        AudioManager.PlayClip(Clip.Click);
        Finish();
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

    /// <summary>The first animals and their home are brought in by the advisor, who won't take them back.</summary>
    protected override void OnFocusChanged()
    {
        if (IsInFocus) Bar.CancelButton.Node.SetActive(!IsFromWarehouse || Game.TutorialProgress.IsIntroductionFinished);
    }

    private static bool IsSeen(Camera camera, GridPoint place)
    {
        var position = GridGeometry.ToPosition(place);
        return camera.View.Contains(new Vector2(position.X, position.Y));
    }

    /// <summary>Where it hangs now.</summary>
    protected abstract GridPoint? Place { get; }

    protected abstract bool IsFromWarehouse { get; }

    /// <summary>What he pays in diamonds when he agrees.</summary>
    protected abstract long Gold { get; }

    protected abstract void Finish();

    protected abstract void Flip();

    /// <summary>Takes it off the island.</summary>
    protected abstract void Store();
}
