/*
 * Runs the scene that the CutsceneManager reports as active, one shot after another, as a
 * coroutine. Initialize must come first: it hands over the game's parts, subscribes, and starts a
 * scene that is already due. Play(Cutscene) takes input and display away, waits for loading, plays
 * the shots, and in its finally gives everything back before it calls Finish. Play(CutsceneShot)
 * decides what a single shot does and leaves departures to LeavingAnimal.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>Plays the scene that is due: bars slide in, the display goes, and the camera shows what happens.</summary>
public sealed class CutsceneView : Component
{
    private const int SortingOrder = 950;
    private const float BarHeight = 64f;

    private static readonly InputDisableRequest Watching = new(InputDisableRequestSource.Cutscene, InputHandlerFlags.Island);

    private readonly Node _upper = new Node("Upper", new Picture { Color = Color.Hex("2A1608"), Touchable = false }).AlongTop(BarHeight);
    private readonly Node _lower = new Node("Lower", new Picture { Color = Color.Hex("2A1608"), Touchable = false }).AlongBottom(BarHeight);
    private readonly HUDRegionHideRequest _hidden = new(HUDRegionHideRequestSource.Cutscene, HUDRegionFlags.All);
    private readonly AdvisorDialog _dialog = new();
    private readonly Canvas _canvas = new() { SortingOrder = SortingOrder };
    private readonly Tweener _bars;
    private readonly Node _stage;
    private Game? _game;
    private GameInterface _interface = null!;
    private IslandsManagerView _islands = null!;
    private InputDisableRequestHandler _input = null!;

    public CutsceneView()
    {
        // Each bar starts one BarHeight beyond its edge, the upper at +64 and the lower at -64,
        // and reaches 0 after 0.4 seconds.
        _bars = new Tweener
        {
            Tracks =
            [
                new AnchoredPositionYTweenerTrack { Component = _upper.RequireBox(), From = BarHeight, To = 0f, Duration = 0.4f },
                new AnchoredPositionYTweenerTrack { Component = _lower.RequireBox(), From = -BarHeight, To = 0f, Duration = 0.4f },
            ],
        };
        // Bars, dialog and tweener share this node, so one SetActive shows or hides them together.
        _stage = new Node("Stage", _bars) { _upper, _lower, _dialog.Node }.Filling();
        _ = new Node("Cutscene", _canvas, new CanvasFit { MatchWidthOrHeight = 1f }, this) { _stage };
        _stage.SetActive(false);
    }

    public void Initialize(Game game, GameInterface gameInterface, IslandsManagerView islands, InputDisableRequestHandler input)
    {
        (_game, _interface, _islands, _input) = (game, gameInterface, islands, input);
        _canvas.Camera = gameInterface.UICamera;
        game.CutsceneManager.CutsceneChangedEvent += OnCutsceneChanged;
        // One may be due before the park is drawn.
        OnCutsceneChanged();
    }

    protected override void OnDestroy()
    {
        if (_game is null) return;
        // Unsubscribed before Finish, so that a change raised by it can't start a scene on a view
        // that is going.
        _game.CutsceneManager.CutsceneChangedEvent -= OnCutsceneChanged;
        _game.CutsceneManager.Finish();
    }

    private void OnCutsceneChanged()
    {
        if (_game!.CutsceneManager.ActiveCutscene is { } cutscene) Run(Play(cutscene));
    }

    private IEnumerator Play(Cutscene cutscene)
    {
        // Asked for before the wait for loading, so the player can't wander off meanwhile. The
        // finally withdraws both with the same request objects.
        _input.RequestDisableInput(Watching);
        _interface.HUDView.HUDRegionUpdater.RequestHide(_hidden, fastDisappear: false);
        try
        {
            // Nobody misses the beginning because his park took its time.
            while (Loader.IsLoading || _islands.IsLoading) yield return null;
            _stage.SetActive(true);
            _bars.PlayFromStart();
            foreach (var shot in cutscene.Shots) yield return Play(shot);
        }
        finally
        {
            // However it ends, the player gets his park back.
            _stage.SetActive(false);
            _interface.HUDView.HUDRegionUpdater.RequestShow(_hidden);
            _input.RequestEnableInput(Watching);
            _game!.CutsceneManager.Finish();
        }
    }

    private IEnumerator Play(CutsceneShot shot)
    {
        // A case that ends in yield break has kept its own time; Look only sets the camera going
        // and drops to the wait below. Without a current island the three park shots match no
        // case: they merely last their Seconds, and the scene goes on.
        switch (shot)
        {
            case CutsceneShot.Look look when _islands.CurrentIslandView is { } island:
                var place = island.IsometricGridView.GridPointToWorldPosition(look.Place);
                island.CameraOperatorView.ScrollAndZoom(null, new Vector2(place.X, place.Y), null, look.Zoom ?? island.CameraOperatorView.Zoom, look.Seconds);
                break;
            case CutsceneShot.Fireworks fireworks when _islands.CurrentIslandView is { } island:
                yield return LightFireworks(island, fireworks);
                yield break;
            case CutsceneShot.Leave leave when _islands.CurrentIslandView is { } island:
                yield return SeeOff(island, leave);
                yield break;
            case CutsceneShot.Say say:
                // The dialog's callback sets the flag and the loop checks it once a frame, so this
                // shot lasts until it is answered, whatever its Seconds.
                var isHeard = false;
                _dialog.Show(say.Speaker, say.Text, () => isHeard = true, question: null, avoid: null);
                while (!isHeard) yield return null;
                _dialog.Hide();
                yield break;
        }

        yield return Wait.RealSeconds(shot.Seconds);
    }

    private IEnumerator SeeOff(IslandView island, CutsceneShot.Leave leave)
    {
        var animal = LeavingAnimal.Create(island, leave);
        try
        {
            yield return animal.Leave();
            yield return animal.LookBack();
            yield return Play(leave.Farewell);
            yield return animal.Vanish();
        }
        finally
        {
            // While the node lives, its OnFrame pulls the camera along, also during the farewell.
            // It must be gone before a later Look can have the camera to itself.
            animal.Node.Destroy();
        }
    }

    private static IEnumerator LightFireworks(IslandView island, CutsceneShot.Fireworks fireworks)
    {
        const int rockets = 12;
        var place = island.IsometricGridView.GridPointToWorldPosition(fireworks.Place);
        for (var i = 0; i < rockets; i++)
        {
            // Remainders scatter the rockets without chance: i = 0, 1, 2 gives 0, 5, 3 across and
            // 0, 3, 1 up, so offsets of (-270, 150), (180, 300) and (0, 200). They stay within
            // -270 to 270 across and 150 to 350 up.
            SpawnedParticles.Play(
                ParkEffect.Fireworks,
                island.IsometricGridView.Node,
                place + new Vector3(i * 5 % 7 * 90f - 270f, 150f + i * 3 % 5 * 50f, 0f),
                SortingLayer.Overlay);
            AudioManager.PlayClip(i == 0 ? Clip.QuestComplete : Clip.Firework);
            yield return Wait.RealSeconds(fireworks.Seconds / rockets);
        }
    }
}
