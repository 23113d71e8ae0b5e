/*
 * Builds the level-up window in its constructor: a springing star with the level number, the
 * presents, the scrolling row of unlocked cards and the continue button. The two tweeners are only
 * wired up here; Show starts the star's, and OnAnimationFinished the button's when the cards have
 * come in. The delays count from the opening: the star at 0.5 s, the words at 0.8 s, the cards at
 * 1 s.
 */
namespace Brambleholt.Ui;

public sealed partial class LevelUpPopup
{
    /// <summary>Before the star comes up, and from then to the first card.</summary>
    private const float StartAnimationDelay = 0.5f;
    private const float SlideStartDelay = 0.5f;

    private const float CardSpacing = 14f;

    /// <summary>Tags hang over the cards' edges.</summary>
    private const float Overhang = 14f;

    /// <summary>
    /// Overshoots to 1.15 at 60% of the time and falls back to 1, so a pop of 0.4 s is at its
    /// largest after 0.24 s.
    /// </summary>
    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.6f, 1.15f), new CurveKey(1f, 1f));

    public LevelUpPopup() : base(new PopupShell("LevelUpPopup", SmallestWidth, 0f, "level_up_exclamation"))
    {
        Shell.CloseButton.Node.SetActive(false);
        Shell.Title.Node.Add(TitleWave);
        var star = new Node("Star", Kit.Icon("currency/XP")) { new Node("Number", LevelText).Sized(170f, 136f).At(TextAnchor.MiddleCenter, 0f, -8f) };
        OpenTweener = Kit.PopIn(star, 0.4f, Spring, delay: StartAnimationDelay);
        var head = new Node("Level", OpenTweener) { Rays.Node.At(TextAnchor.MiddleCenter), star.Sized(206f, 206f).At(TextAnchor.MiddleCenter) };
        var (area, unlocked) = Kit.ScrollRow("Unlocked", CardSpacing, new Insets(Overhang, 4f, Overhang, Overhang));
        var words = new Node("Words", Kit.Text("new_in_the_shop", FontSize.Size30, TextStyleType.BrownDefault));
        // The words share the star's tweener, so that one start or reset moves both. The old
        // tracks are spread in first, or the star would lose its own.
        OpenTweener.Tracks =
        [
            .. OpenTweener.Tracks,
            new TransformScaleTweenerTrack
            {
                Component = words,
                From = Vector3.Zero,
                To = Vector3.One,
                Delay = StartAnimationDelay + 0.3f,
                Duration = 0.3f,
                Curve = Spring,
            },
        ];
        var news = Kit.Column("News", 4f, words, area);
        ContinueTweener = Kit.PopIn(ContinueButton.Node, 0.3f, Spring);
        ContinueButton.Node.Add(ContinueTweener);
        Shell.FitHeight(12f, head.Fixed(300f, 176f), Presents, news, Kit.ButtonRow(ContinueButton.Node));
        Shell.Root.Add(Confetti.Node.At(TextAnchor.MiddleCenter, 0f, 80f));
        Presents.LocalScale = new Vector3(1.3f, 1.3f, 1f);
        UnlockedArea = area;
        Unlocked = RewardsScrollRect.Build(Shell.Root, unlocked, area.Get<ScrollArea>(), StartAnimationDelay + SlideStartDelay);
        Unlocked.AnimationFinishedEvent += OnAnimationFinished;
        ContinueButton.Clicked += OnCloseClicked;
    }
}
