/*
 * Shows the tutorial character on the island and moves him by fading out, changing place and
 * fading in. Events from the tutorial, the deeds and the island only choose an animation or set
 * _next; OnFrame carries out the move once he is invisible. Dress loads the pictures for the
 * current character and must have run before he can go anywhere. Waving and jumping play once, and
 * then OnAnimationCompleted returns him to idling.
 */
namespace Brambleholt.Presentation;

/// <summary>
/// The advisor in person, no larger than a guest. He stands by the gate or beside what he speaks of, waves when he has something to say
/// and jumps for joy when something is opened. Whoever taps him is shown what the park wishes for.
/// </summary>
public sealed class AdvisorFigureView : SortingOrderBaseView, IClick
{
    private const float SecondsToFade = 0.35f;
    private const int Farthest = 5;

    private static readonly Rect TouchArea = new(-28f, -8f, 56f, 84f);

    /// <summary>
    /// Starts out transparent, so the first move needs no fading out and happens in the next frame.
    /// </summary>
    private readonly SpriteView _renderer = new() { Color = Color.White with { A = 0f } };
    private readonly AnimatedSprite _animation;
    private readonly BoxShape _touch;
    private Game? _game;
    private Island _island = null!;
    private TutorialCharacterType _character;
    private AnimatedSpriteDefinition? _idle;
    private AnimatedSpriteDefinition? _wave;
    private AnimatedSpriteDefinition? _jump;
    /// <summary>
    /// Where he stands, null until he has first been placed. _next is where he is bound for, and is
    /// null when no move is pending.
    /// </summary>
    private GridIndex? _tile;
    private GridIndex? _next;

    public AdvisorFigureView()
    {
        _animation = new AnimatedSprite { SpriteRenderer = _renderer, PlayOnStart = false };
        _animation.AnimationCompletedEvent += OnAnimationCompleted;
        _touch = new BoxShape { Rect = TouchArea, DrawnWith = _renderer };
        // The figure builds its own node here, without a parent; whoever creates it has to add
        // that node to the scene.
        _ = new Node("Advisor", _renderer, _animation, _touch, this) { Layer = Layer.Named("GuestWalkers") };
    }

    public void Initialize(Game game, Island island)
    {
        (_game, _island) = (game, island);
        game.TutorialProgress.TutorialCharacterChangedEvent += Dress;
        game.TutorialManager.StepChangedEvent += OnStepChanged;
        game.GameStats.Deeds.DoneEvent += OnDeedDone;
        island.BuildingAddedEvent += OnBuildingAdded;
        // Comes last because it looks for the gate on _island. If the character is still unknown
        // nothing is loaded, and the event subscribed above dresses him later.
        Dress(game.TutorialProgress.TutorialCharacterType);
    }

    public void OnPointerClick(Pointer pointer)
    {
        Play(_wave);
        AudioManager.PlayClip(Clip.Speech);
        // During a tutorial or before the introduction is over, a tap brings only the wave and the
        // sound.
        if (_game is { TutorialManager.ActiveTutorial: null, TutorialProgress.IsIntroductionFinished: true })
            _game.PopupManager.RequestSinglePopup(new PersonalizedQuestsPopupRequest());
    }

    protected override void OnSortingOrderChanged(int sortingOrder) => _renderer.SortingOrder = sortingOrder;

    protected override void OnDestroy()
    {
        if (_game is null) return;
        _game.TutorialProgress.TutorialCharacterChangedEvent -= Dress;
        _game.TutorialManager.StepChangedEvent -= OnStepChanged;
        _game.GameStats.Deeds.DoneEvent -= OnDeedDone;
        _island.BuildingAddedEvent -= OnBuildingAdded;
    }

    /// <summary>He is gone from one place before he is seen at the next.</summary>
    protected override void OnFrame()
    {
        // The step is the share of the fade that fits this frame: 0.07 seconds give 0.2, so a full
        // fade takes five such frames.
        var (alpha, step) = (_renderer.Color.A, Clock.Delta / SecondsToFade);
        if (_next is { } next && alpha <= 0f)
        {
            (_tile, _next) = (next, null);
            UpdatePosition(next, GridSize.One);
            Play(_wave);
        }

        // Visible only when he has a place and no move is pending. After a move in this same frame
        // _next is null again, so fading in begins at once. The clamping below ends at exactly 0
        // or 1, which lets the comparisons with these values succeed.
        var wanted = _next is null && _tile is not null ? 1f : 0f;
        if (alpha != wanted) _renderer.Color = Color.White with { A = wanted > alpha ? Math.Min(1f, alpha + step) : Math.Max(0f, alpha - step) };
    }

    private void Dress(TutorialCharacterType character)
    {
        // The same character again would only reload the same pictures.
        if (character == TutorialCharacterType.Unknown || character == _character) return;
        _character = character;
        var name = character == TutorialCharacterType.CharacterMale ? "alder" : "wren";
        _idle = new([.. GetPictures("idle", 0, 1, 2, 3)]) { FPS = 0.6f };
        // The eight pictures are listed twice, so he waves two times before the single run ends.
        // The jump does likewise, going up to picture 4 and back down to 1 each time.
        _wave = new([.. GetPictures("wave", 0, 1, 2, 3, 4, 5, 6, 7, 0, 1, 2, 3, 4, 5, 6, 7)]) { FPS = 11f, AnimationMode = AnimationMode.Single };
        _jump = new([.. GetPictures("jump", 0, 1, 2, 3, 4, 3, 2, 1, 0, 1, 2, 3, 4, 3, 2, 1)]) { FPS = 18f, AnimationMode = AnimationMode.Single };
        if (_island.FindBuilding<ZooEntranceBuilding>() is { } gate) GoTo(gate.Area);

        IEnumerable<Sprite> GetPictures(string move, params int[] moments) => moments.Select(moment => Sprites.Get($"life/{name}/{move}#{moment}"));
    }

    private void OnStepChanged()
    {
        // What is pointed at may lie behind him.
        _touch.Enabled = _game!.TutorialManager.Step is null;
        // A step without speech does not move him or make him wave, though his touch area has
        // already been switched above.
        if (_game.TutorialManager.Step is not { Speech: not null } step) return;
        var subject = step.Target switch
        {
            TutorialTarget.InPark park => park.Building,
            TutorialTarget.Resident resident => resident.Home,
            TutorialTarget.Meal meal => meal.Home,
            _ => null,
        };
        // He waves on arrival when he has to move; with nothing to stand beside, he waves where he
        // is.
        if (subject is not null) GoTo(subject.Area);
        else Play(_wave);
    }

    private void OnDeedDone(Deed deed)
    {
        // Deeds on other islands are ignored.
        if (deed.Type == DeedType.BuildingBuilt && deed.Island == _island.IslandId) Play(_jump);
    }

    /// <summary>Nobody builds on him.</summary>
    private void OnBuildingAdded(Building building, IslandId island)
    {
        // The tile he is heading for counts before the one he is leaving. Otherwise he could
        // appear on a tile that was built over while he faded.
        if ((_next ?? _tile) is { } tile && building.Area.IsOverlapping(tile)) GoTo(building.Area);
    }

    private void GoTo(GridArea subject)
    {
        // Without pictures, without a free tile or when already standing there, he stays. Setting
        // _next is enough, as OnFrame does the rest; a later call before he has faded replaces the
        // goal.
        if (_idle is null || FindPlace(subject) is not { } place || place == _tile) return;
        _next = place;
    }

    /// <summary>A free tile close by, rather before it than behind.</summary>
    private GridIndex? FindPlace(GridArea subject)
    {
        // Searches ring by ring outwards and stops at the first ring with a free tile, so a near
        // place wins over a better one farther off.
        for (var distance = 1; distance <= Farthest; distance++)
        {
            GridIndex? best = null;
            foreach (var tile in subject.AddRange(distance).Indices)
            {
                // Skips the inside of the ring, which earlier rounds have covered, and tiles whose
                // U + V doesn't exceed the best so far. With (4, 5) found, (6, 3) also has the sum
                // 9 and is passed over, while (5, 5) goes on to the test below. Comparing first
                // spares the lookups in the grid.
                if (subject.AddRange(distance - 1).IsOverlapping(tile) || best is { } other && other.U + other.V >= tile.U + tile.V) continue;
                if (_island.IsometricGrid.FindGridObject(tile) is null && _island.CanPlaceGridObject(new GridArea(tile, GridSize.One), SurfaceType.AnyTypeOfLand)) best = tile;
            }

            if (best is not null) return best;
        }

        return null;
    }

    private void Play(AnimatedSpriteDefinition? definition)
    {
        if (definition is not null) _animation.Play(definition);
    }

    private void OnAnimationCompleted(bool partial)
    {
        // Idling is not started again when it is itself what completed.
        if (_animation.Definition != _idle) Play(_idle);
    }
}
