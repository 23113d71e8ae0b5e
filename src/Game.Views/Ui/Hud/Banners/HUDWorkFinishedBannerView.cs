namespace Brambleholt.Ui;

/// <summary>Something has been built, cleared or improved where the player isn't looking.</summary>
public sealed class HUDWorkFinishedBannerView : BaseHUDBannerView
{
    private Game? _game;

    public static HUDWorkFinishedBannerView Build()
    {
        var node = new Node("WorkFinished", Kit.Panel("tooltip"));
        var view = new HUDWorkFinishedBannerView
        {
            Picture = Kit.Icon(),
            BannerText = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18),
            ShowTweener = HUDView.SlideFromTop(node, HUDView.BannerTop),
        };
        var touch = new Button();
        touch.Clicked += view.OnBannerClicked;
        node.With(
            new Node("Picture", view.Picture).Sized(84f, 76f).At(TextAnchor.MiddleLeft, 12f, 2f),
            new Node("Text", view.BannerText).Filling(104f, 8f, 66f, 6f),
            new Node("Arrow", Kit.Icon("ui/round/green")) { new Node("Sign", Kit.Icon(Localization.ReadsFromRight ? "ui/sign/back" : "ui/sign/next")).Filling(9f, 10f, 9f, 8f) }.Sized(46f, 46f).At(TextAnchor.MiddleRight, -12f),
            new Node("Touch", new GraphicRaycastTarget(), touch).Filling());
        node.InReadingOrder();
        node.Sized(HUDView.BannerWidth, 92f).At(TextAnchor.UpperCenter);
        node.Add(view.ShowTweener);
        node.Add(view);
        return view;
    }

    public required Picture Picture { get; init; }

    public required OMBText BannerText { get; init; }

    public void Initialize(Game game)
    {
        _game = game;
        Initialize(game.PopupManager);
        game.CraneManager.JobFinishedEvent += OnJobFinished;
    }

    protected override bool IsToldBy(PopupRequest request) => request is ToolsQueuePopupRequest;

    protected override void OnDestroy()
    {
        if (_game is not null) _game.CraneManager.JobFinishedEvent -= OnJobFinished;
        base.OnDestroy();
    }

    private void OnJobFinished(INeedCrane job)
    {
        if (!IsInSight(job)) TryShowBanner(() => Show(job), () => _game!.IslandsManager.ScrollTo(job.IslandId, job.Center), () => !IsInSight(job));
    }

    private void Show(INeedCrane job)
    {
        Picture.Sprite = job.GetPicture();
        BannerText.LocalizedString = Localization.Format(Localization.Key("work_finished"), job.GetName());
    }

    private bool IsInSight(INeedCrane job)
    {
        if (_game!.IslandsManager.CurrentIsland?.IslandId != job.IslandId || Picker.WorldCamera is not { Alive: true } camera) return false;
        var place = GridGeometry.ToPosition(job.Center);
        return camera.View.Contains(new Vector2(place.X, place.Y));
    }
}
