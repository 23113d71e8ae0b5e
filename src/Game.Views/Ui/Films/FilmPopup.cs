/*
 * Plays a film's shots in turn by moving a second camera over the live world and showing its
 * target picture between two curtains. Opening sets up the camera and starts the Play routine,
 * which titles and times each shot, marks the film as watched and closes the popup. Leaving by the
 * button skips that mark, and OnPopupClose passes it to Request.End either way. The camera is made
 * on first need and kept for later openings.
 */
using System.Collections;
using Engine.Drawing;

namespace Brambleholt.Ui;

/// <summary>
/// Shows the player's own park on a screen between red curtains. A second camera looks at it, live: what happens there, happens now.
/// </summary>
public sealed class FilmPopup : Popup<FilmPopupRequest>
{
    /// <summary>The perforation of the film repeats every 48.</summary>
    private const int ScreenWidth = 864;
    /// <summary>
    /// 864 by 486 is 16:9, and 864 = 18 × 48, so the strips end on a whole repeat.
    /// </summary>
    private const int ScreenHeight = 486;
    /// <summary>
    /// Half the screen each, 432, so the closed curtains meet in the middle.
    /// </summary>
    private const float CurtainWidth = ScreenWidth * 0.5f;

    /// <summary>What the curtain leaves open at the sides.</summary>
    private const float CurtainRest = 36f;

    /// <summary>
    /// How much wider than its own view a shot begins: a view of 4 starts at 5.4.
    /// </summary>
    private const float FarView = 1.35f;

    private static readonly Curve Pan = Curve.EaseInOut();

    private Camera? _camera;
    private Routine? _routine;
    private bool _isWatched;

    public FilmPopup() : base(PopupShell.Stage("FilmPopup"))
    {
        Node left = BuildCurtain("Left", TextAnchor.MiddleLeft), right = BuildCurtain("Right", TextAnchor.MiddleRight);
        Curtain = new Tweener
        {
            Tracks =
            [
                new RectTransformWidthTweenerTrack { Component = left.RequireBox(), From = CurtainWidth, To = CurtainRest, Duration = 0.7f },
                new RectTransformWidthTweenerTrack { Component = right.RequireBox(), From = CurtainWidth, To = CurtainRest, Duration = 0.7f },
            ],
        };
        var screen = new Node("Screen", new BoxClip())
        {
            new Node("Film", Screen).Filling(),
            left,
            right,
        }.Sized(ScreenWidth, ScreenHeight).At(TextAnchor.MiddleCenter);
        // The strips lie 243 + 22 = 265 from the middle, half the screen's height plus half their
        // own, so they touch the screen without covering it.
        Shell.Content.With(
            new Node("Dark", new Picture { Color = Color.Hex("1A1016") }).Filling(),
            new Node("Upper", BuildStrip()).Sized(ScreenWidth, 44f).At(TextAnchor.MiddleCenter, 0f, ScreenHeight * 0.5f + 22f),
            new Node("Lower", BuildStrip()).Sized(ScreenWidth, 44f).At(TextAnchor.MiddleCenter, 0f, -ScreenHeight * 0.5f - 22f),
            screen,
            new Node("Title", TitleText).AlongBottom(52f, 8f, 120f, 120f),
            LeaveButton.Node.At(TextAnchor.UpperRight, -20f, -16f).AtReadingSide());
        Shell.Root.Add(Curtain);
        LeaveButton.Clicked += OnCloseClicked;
    }

    public TargetPicture Screen { get; } = new() { Touchable = false };

    public Tweener Curtain { get; }

    public OMBText TitleText { get; } = Kit.Text(FontSize.Size40, TextStyleType.GoldSh, minSize: FontSize.Size22);

    public OMBButton LeaveButton { get; } = Kit.SignButton("Leave", ButtonStyleType.CloseButton, "close");

    public override string AnalyticsScreenName => "film";

    protected override void OnPopupOpen(PopupRequest request)
    {
        // Must be reset here, or a film seen to its end would make the next one count as watched
        // too.
        _isWatched = false;
        // Needs a film with at least one shot; Play sets the title again for each.
        TitleText.LocalizedString = Localization.Key(Request.Film.Shots[0].TextKey);
        SetUpCamera();
        Curtain.PlayFromStart();
        AudioManager.LowerMusicVolumeScale(Film.SecondsPerShot * Request.Film.Shots.Count);
        // A routine left from an earlier opening would go on changing titles and then close this
        // one.
        _routine?.Stop();
        _routine = Run(Play());
    }

    /// <summary>Whoever leaves has seen enough, but not all.</summary>
    protected override void OnPopupClose(bool instant) => Request.End(_isWatched);

    protected override void Release()
    {
        // After an early leave the routine would otherwise run on to its own ClosePopup. The
        // camera is only switched off, so that SetUpCamera can use it again.
        _routine?.Stop();
        _camera?.Node.SetActive(false);
    }

    private static Node BuildCurtain(string name, TextAnchor side) =>
        new Node(name, new Picture { Sprite = Sprites.Get("film/curtain"), Type = PictureType.Tiled, Touchable = false }).Sized(CurtainWidth, ScreenHeight).At(side);

    private static Picture BuildStrip() => new() { Sprite = Sprites.Get("film/strip"), Type = PictureType.Tiled, Touchable = false };

    private IEnumerator Play()
    {
        foreach (var shot in Request.Film.Shots)
        {
            TitleText.LocalizedString = Localization.Key(shot.TextKey);
            AudioManager.PlayClip(Clip.Projector);
            var middle = GridGeometry.ToPosition(shot.Area.Center);
            var from = Clock.Time;
            // Measured against the clock from the shot's start, not summed by frames, so slow
            // frames don't lengthen a shot by more than the last one.
            for (var time = 0f; time < Film.SecondsPerShot; time = (float)(Clock.Time - from))
            {
                LookAt(middle, shot.View, time / Film.SecondsPerShot);
                yield return null;
            }
        }

        // Has to come before ClosePopup, because OnPopupClose reads it.
        _isWatched = true;
        ClosePopup();
    }

    /// <summary>From a little aside and afar, always nearer.</summary>
    private void LookAt(Vector3 middle, float view, float progress)
    {
        // Without either camera the picture stands still, while titles and time go on.
        if (_camera is not { Alive: true } camera || Picker.WorldCamera is not { Alive: true } world) return;
        var share = Pan.Evaluate(progress);
        // With a view of 4 the size shrinks from 5.4 to 4 while the camera drifts from 1.2 left of
        // the middle to 0.4 right of it, staying 0.8 above.
        camera.OrthographicSize = Maths.Lerp(FarView * view, view, share);
        camera.Node.Position = new Vector3(middle.X + Maths.Lerp(-0.3f, 0.1f, share) * view, middle.Y + 0.2f * view, world.Node.Position.Z);
    }

    private void SetUpCamera()
    {
        if (Picker.WorldCamera is not { Alive: true } world) return;
        // A destroyed camera counts as none. The new one copies the world camera's sources as they
        // are now, and Screen must be given its new target.
        if (_camera is not { Alive: true })
        {
            _camera = new Camera { Depth = world.Depth - 1, Target = new Target(ScreenWidth, ScreenHeight), Background = world.Background };
            foreach (var source in world.Sources) _camera.Sources.Add(source);
            world.Node.Parent!.Add(new Node("FilmCamera", _camera));
            Screen.Source = _camera.Target;
        }

        _camera.Node.SetActive(true);
    }
}
