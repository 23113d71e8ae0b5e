namespace Brambleholt.Ui;

/// <summary>
/// One offer at a time, with the time that is left: a gift for a film, which soon goes again, or else a special deal. Either asks
/// before anything happens.
/// </summary>
public sealed class HUDOfferButton : Component, IHUDButtonView
{
    private const float Size = 76f;

    private readonly OMBButton _button = Kit.SignButton("Face", ButtonStyleType.StoreButton, "discount", Size);
    private readonly RoutineActionView _timer = new() { TimerLabel = Kit.Text(FontSize.Size18, TextStyleType.BrownDefault), TimeSpanType = TimeSpanType.Short };
    private Game? _game;
    private object? _shown;

    public static bool IsAvailable(Game game) => Find(game) is not null;

    public static Node Build()
    {
        var view = new HUDOfferButton();
        view._button.Clicked += view.OnClicked;
        return new Node("Offer", view)
        {
            view._button.Node.Filling(),
            new Node("Time", Kit.Panel("pill"), view._timer)
            {
                new Node("Text", view._timer.TimerLabel).Filling(6f, 1f, 6f, 0f),
            }.Sized(70f, 28f).At(TextAnchor.LowerCenter, 0f, -14f),
        };
    }

    public void Initialize(Game game) => _game = game;

    protected override void OnFrame()
    {
        if (_game is null || Find(_game) is not { } next || next == _shown) return;
        _shown = next;
        _button.Icons[0].Sprite = _shown is HUDVideoButtonOffer ? Sprites.Get("ui/sign/video") : Sprites.Get("ui/sign/discount");
        _timer.Show(_shown is HUDVideoButtonOffer offer ? offer.Process : ((SpecialDeal)_shown).Process, updateObject: false);
    }

    private static object? Find(Game game) => (object?)game.HUDVideoButtonManager.CurrentOffer ?? game.SpecialDealsManager.ActiveSpecialDeal;

    private void OnClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        if (_shown is HUDVideoButtonOffer) _game!.HUDVideoButtonManager.WatchVideo();
        else _game!.SpecialDealsManager.OpenActiveSpecialDeal();
    }
}
