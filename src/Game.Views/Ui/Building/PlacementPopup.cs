namespace Brambleholt.Ui;

/// <summary>The bar below the island for as long as something is carried to its place. It says what is good or bad about the place.</summary>
public abstract class PlacementPopup : Popup
{
    public required PlacementBar Bar { get; init; }

    public override string AnalyticsScreenName => "build_confirm";

    protected Game Game { get; private set; } = null!;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        Game = model.Game!;
        Bar.CurrencyBars.Initialize(Game);
    }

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

    /// <summary>Wires the buttons that both kinds of bar have.</summary>
    protected static T Complete<T>(T popup) where T : PlacementPopup
    {
        var bar = popup.Bar;
        bar.FlipButton.Clicked += popup.OnFlipClicked;
        bar.StoreButton.Clicked += popup.OnStoreClicked;
        bar.CancelButton.Clicked += popup.OnCloseClicked;
        bar.ConfirmButton.Clicked += popup.OnConfirmClicked;
        return bar.Shell.Complete(popup);
    }

    protected abstract void Place();

    protected abstract void Flip();

    /// <summary>Takes it off the island.</summary>
    protected abstract void Store();
}
