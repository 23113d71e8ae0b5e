namespace Brambleholt.Presentation;

/// <summary>
/// An animal at home. It looks about and goes for a few steps; it eats at the tray, plays with toys and naps at its hut. When it
/// has been hungry for some time it stays where it is and hangs its head, but not in a home where everything is new.
/// </summary>
public sealed class AnimalView : Component
{
    private const float Briskness = 1.3f;

    /// <summary>Whoever hasn't reached what he wanted by then wants something else.</summary>
    private const int MostLegs = 6;

    /// <summary>Whoever has just taken what they were thankful for sees them happy for a while.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(4.0);

    /// <summary>Tiles from the middle of a swimmer to the edge of his own water.</summary>
    private const float WaterReach = 0.8f;

    private readonly FigureView _figure = new() { SortingLayer = SortingLayer.GridObjects };
    private Animal _animal = null!;
    private HabitatBuilding _habitat = null!;
    private HabitatStrolls _strolls = null!;
    private AnimalAnimator _animator = null!;
    private Walk? _walk;
    private HabitatObject? _wanted;
    private int _legsLeft;
    private (HabitatObject Thing, GridObjectDirection Direction)? _toy;

    /// <summary>The player reads its card, whose buttons mustn't wander off with it.</summary>
    private bool _isIntroducingItself;

    public FigureView Figure => _figure;

    private bool IsSad => _habitat.NeedsModule is { IsFulfilled: false, HasBeenFulfilled: true, InactiveTime: var since } && since + Patience <= AntiCheatDateTime.UtcNow;

    public static AnimalView Create(Node parent, Animal animal, HabitatBuilding habitat, HabitatStrolls strolls)
    {
        var view = new AnimalView { _animal = animal, _habitat = habitat, _strolls = strolls };
        var player = view._figure.Player;
        player.Figure = Figures.Find(animal.Properties.PictureName);
        player.LoopPointReached += view.FindSomethingToDo;
        player.Turn = (habitat.IsFlipped ? animal.LookDirection.GetFlipped() : animal.LookDirection).ToTurn();
        view._animator = new AnimalAnimator(player, AnimalAnimationDefinition.Usual);
        parent.Add(new Node("Animal", view) { new Node("Figure", view._figure) });
        if (animal.IsBaby) BabySign.AddTo(view._figure, animal.Properties);
        view.ShowMood();
        habitat.NeedsModule.NeedsChangedEvent += view.ShowMood;
        habitat.InfoRequestedEvent += view.OnInfoRequested;
        return view;
    }

    /// <summary>Glad of company, hungry or not. A walk isn't broken off for it.</summary>
    public void Cheer()
    {
        if (_walk is null) _animator.Cheer();
    }

    /// <summary>The tray has just been filled.</summary>
    public void ComeToEat()
    {
        Want(_strolls.FindThing(HabitatObjectType.FoodTray));
        if (_walk is null) GoOn();
    }

    /// <summary>Back to the place that is its own.</summary>
    public void ComeHome()
    {
        _strolls.ComeHome(_animal);
        (_wanted, _toy) = (null, null);
        Stand(new GridPoint(_habitat.ToIslandIndex(_animal.Area.Index)));
        if (_walk is not null) EndWalk();
    }

    /// <summary>Where it has gone is its own place from now on, unless it is somebody else's.</summary>
    public void Stay()
    {
        var place = _habitat.ToLocalArea(_strolls.GetPlace(_animal));
        ComeHome();
        if (_habitat.Grid.CanPlaceHabitatGridObject(place, _animal)) _habitat.MoveHabitatObject(_animal, place.Index);
    }

    protected override void OnFrame()
    {
        if (_walk is not { } walk) return;
        var gone = walk.Gone + Clock.Delta * _figure.Player.Figure!.Stride * Briskness;
        var way = walk.Goal.Index - walk.From;
        var length = Math.Abs(way.U + way.V);
        if (gone >= length)
        {
            Arrive(walk.Goal);
            return;
        }

        _walk = walk with { Gone = gone };
        Stand(new GridPoint(walk.From.U + way.U * gone / length, walk.From.V + way.V * gone / length));
    }

    protected override void OnDisable() => ComeHome();

    protected override void OnDestroy()
    {
        _habitat.NeedsModule.NeedsChangedEvent -= ShowMood;
        _habitat.InfoRequestedEvent -= OnInfoRequested;
    }

    private void OnInfoRequested(HabitatBaseObject? asked)
    {
        var hasIntroducedItself = _isIntroducingItself;
        _isIntroducingItself = asked == _animal;
        if (hasIntroducedItself && _walk is null) GoOn();
    }

    private void FindSomethingToDo()
    {
        if (_animator.Loop == AnimalAnimationLoop.Idle && IsSad) ShowMood();
        if (_animator.State == AnimalAnimationState.Happy) PushToy();
        if (_walk is not null || _isIntroducingItself || _animator is not { Loop: AnimalAnimationLoop.Idle, State: AnimalAnimationState.Idle }) return;
        if (Rng.Range(0, 4) == 0)
        {
            Want(_strolls.FindThing(Rng.Range(0, 4) == 0 ? HabitatObjectType.SleepingHut : HabitatObjectType.Toy));
            if (GoOn()) return;
        }

        var from = _strolls.GetPlace(_animal).Index;
        if (_figure.Player.Figure is { Stride: > 0f } && Rng.Range(0, 3) == 0 && _strolls.TryLeave(_animal, out var goal, out var direction))
        {
            SetOut(from, goal, direction);
        }
        else if (Rng.Range(0, 4) == 0)
        {
            _figure.Player.Turn = 90 * Rng.Range(0, 4);
        }
    }

    private void Want(HabitatObject? thing) => (_wanted, _legsLeft) = (thing, MostLegs);

    /// <summary>False when it wants nothing, or can't come any nearer.</summary>
    private bool GoOn()
    {
        if (_isIntroducingItself || _wanted is not { } thing) return false;
        var place = _strolls.GetPlace(_animal);
        if (_strolls.FindThingBeside(place, out var direction, thing) is not null)
        {
            _wanted = null;
            Use(thing, direction);
            return true;
        }

        if (_legsLeft-- > 0 && _figure.Player.Figure is { IsReady: true, Stride: > 0f }
            && _strolls.TryApproach(_animal, thing, out var goal, out direction))
        {
            SetOut(place.Index, goal, direction);
            return true;
        }

        _wanted = null;
        return false;
    }

    private void SetOut(GridIndex from, GridArea goal, GridObjectDirection direction)
    {
        _toy = null;
        _figure.Player.Turn = direction.ToTurn();
        _figure.Player.Speed = Briskness;
        _animator.Play(AnimalAnimationState.Walking, int.MaxValue);
        _walk = new Walk(from, goal, Gone: 0f);
    }

    private void Arrive(GridArea goal)
    {
        Stand(new GridPoint(goal.Index));
        EndWalk();
        if (!GoOn() && _animator.Loop == AnimalAnimationLoop.Idle) UseWhatIsBeside(goal);
    }

    private void EndWalk()
    {
        _walk = null;
        _figure.Player.Speed = 1f;
        _animator.Play(AnimalAnimationState.Idle, 1);
        ShowMood();
    }

    private void UseWhatIsBeside(GridArea place)
    {
        if (_strolls.FindThingBeside(place, out var direction) is { } thing) Use(thing, direction);
    }

    private void Use(HabitatObject thing, GridObjectDirection direction)
    {
        _figure.Player.Turn = direction.ToTurn();
        switch (thing.Properties.ObjectType)
        {
            case HabitatObjectType.FoodTray: _animator.Play(AnimalAnimationState.Eating, Rng.Range(3, 6)); break;
            case HabitatObjectType.Toy:
                _toy = (thing, direction);
                _animator.Play(AnimalAnimationState.Happy, Rng.Range(3, 7));
                PushToy();
                break;
            // Whoever lay down in a pool would be gone.
            case HabitatObjectType.SleepingHut when _figure.Player.Depth == 0: Nap(); break;
            default: _animator.Play(AnimalAnimationState.Special, 1); break;
        }
    }

    private void PushToy()
    {
        if (_toy is var (thing, direction)) _strolls.Push(thing, direction);
    }

    /// <summary>Its face is too sweet to be turned away.</summary>
    private void Nap()
    {
        _figure.Player.Turn = 90 * Rng.Range(0, 2);
        _animator.Play(AnimalAnimationState.Sleeping, Rng.Range(4, 9));
    }

    /// <summary>On a point of the island, between tiles if need be.</summary>
    private void Stand(GridPoint point)
    {
        var home = _habitat.ToIslandArea(_animal.Area);
        Node.LocalPosition = GridGeometry.ToPosition(point) - GridGeometry.ToPosition(home.Index);
        var middle = point - new GridPoint(home.Size.U, home.Size.V) * 0.5f;
        var place = _figure.Player.Figure is { NeedsWater: true } ? KeepInside(_strolls.GetSwimmingPlace(middle)) : middle;
        _figure.Node.LocalPosition = GridGeometry.GetMiddle(home.Size) + GridGeometry.ToPosition(place) - GridGeometry.ToPosition(middle);
        _figure.SortingOrder = GridGeometry.GetSortingOrder(point, home.Size);
        _figure.Player.Depth = _strolls.GetDepth(place);
    }

    /// <summary>The water around a swimmer is wider than a tile, and mustn't flow out below the rail.</summary>
    private GridPoint KeepInside(GridPoint middle)
    {
        var (far, near) = (_habitat.Area.Index, _habitat.Area.Index - new GridIndex(_habitat.Area.Size.U, _habitat.Area.Size.V));
        return new GridPoint(Math.Clamp(middle.U, near.U + WaterReach, far.U - WaterReach), Math.Clamp(middle.V, near.V + WaterReach, far.V - WaterReach));
    }

    private void ShowMood()
    {
        if (_walk is not null) return;
        var wasSad = _animator.Loop == AnimalAnimationLoop.Sad;
        _animator.Play(IsSad ? AnimalAnimationLoop.Sad : AnimalAnimationLoop.Idle);
        if (wasSad && !IsSad) _animator.Cheer();
    }

    /// <param name="Gone">So many tiles of the way.</param>
    private readonly record struct Walk(GridIndex From, GridArea Goal, float Gone);
}
