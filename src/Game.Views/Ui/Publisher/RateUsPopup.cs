/*
 * Asks for one to five stars and hands the result to the request when the popup closes. A tap on a
 * star goes through Choose, which recolours the row and unlocks the confirm button; confirming
 * marks the choice as meant and closes. Closing in any other way answers 0, whatever stars were
 * lit.
 */
namespace Brambleholt.Ui;

/// <summary>Five stars to be given. Who gives many is asked to say so in the store, who gives few may tell what is missing.</summary>
public sealed class RateUsPopup : Popup<RateUsPopupRequest>
{
    private const int Stars = 5;
    private const float StarSize = 84f;

    /// <summary>Before they are touched they are only there.</summary>
    private static readonly Color Pale = Color.White.WithAlpha(0.45f);

    private readonly List<Picture> _stars = [];
    private readonly OMBButton _confirm = Kit.Button("Confirm", ButtonStyleType.RectangleRoundedGreen, "ok");
    private int _chosen;
    private bool _isConfirmed;

    public RateUsPopup() : base(new PopupShell("RateUsPopup", 680f, 0f, "rating_title"))
    {
        var row = Kit.Row("Stars", 12f);
        for (var i = 1; i <= Stars; i++)
        {
            // The loop variable is copied because the handler runs later: a for loop shares one
            // variable among its lambdas, and every star would otherwise choose 6.
            var (stars, picture, touch) = (i, Kit.Icon("currency/XP"), new Button());
            _stars.Add(picture);
            touch.Clicked += () => Choose(stars);
            row.Add(new Node($"Star{i}", new GraphicRaycastTarget(), touch) { new Node("Picture", picture).Filling() }.Fixed(StarSize, StarSize));
        }

        _confirm.Clicked += OnConfirmClicked;
        Shell.FitHeight(
            16f,
            new Node("Text", Kit.Text("rating_text", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18))
                .Fixed(560f, 64f),
            row,
            Kit.ButtonRow(_confirm.Node));
    }

    public override string AnalyticsScreenName => "rate_us";

    /// <summary>
    /// Clears what an earlier opening left, both the stars and the confirmation.
    /// </summary>
    protected override void OnPopupOpen(PopupRequest request) => Choose(0);

    protected override void OnPopupClose(bool instant) => Request.Answer(_isConfirmed ? _chosen : 0);

    private void Choose(int stars)
    {
        (_chosen, _isConfirmed) = (stars, false);
        // Stars count from 1 and the list from 0: choosing 3 lights indexes 0 to 2 and leaves 3
        // and 4 pale.
        for (var i = 0; i < Stars; i++) _stars[i].Color = i < stars ? Color.White : Pale;
        _confirm.Interactable = stars > 0;
        if (stars > 0) AudioManager.PlayClip(Clip.Click);
    }

    private void OnConfirmClicked()
    {
        // Must be set before closing, since OnPopupClose reads it to decide between the choice and
        // 0.
        _isConfirmed = true;
        ClosePopup(instant: false);
    }
}
