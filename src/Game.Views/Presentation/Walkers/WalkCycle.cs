namespace Brambleholt.Presentation;

/// <summary>Moves somebody's feet: he walks, stops to look at something, and walks on, as his settings have it.</summary>
internal sealed class WalkCycle
{
    /// <summary>Seconds before he stops, in which he looks for a place.</summary>
    private const float Farsight = 2f;

    private readonly SpriteView _renderer;
    private RoadAgentBehaviourSettings _settings = null!;
    private RoadAgentAnimationDefinition _behaviour = null!;
    private float _timeLeft;
    private float _cheerLeft;

    /// <summary>Nobody marches in step.</summary>
    private float _time = Rng.Value;

    public WalkCycle(SpriteView renderer, RoadAgentBehaviourSettings settings)
    {
        _renderer = renderer;
        Begin(settings);
    }

    /// <summary>Tiles a second, just now.</summary>
    public float Speed => _cheerLeft > 0f ? 0f : _behaviour.Speed;

    /// <summary>He has walked for so long that he will stop where he can.</summary>
    public bool IsTired => Speed > 0f && _timeLeft < Farsight;

    /// <summary>Everybody comes walking, some of them for a while already.</summary>
    public void Begin(RoadAgentBehaviourSettings settings)
    {
        (_settings, _cheerLeft) = (settings, 0f);
        Enter(settings.FirstState);
        _timeLeft *= Rng.Value;
    }

    /// <summary>Whatever he was doing, he goes on with it afterwards.</summary>
    public void Cheer(float seconds)
    {
        if (_settings.Cheering is not null) (_cheerLeft, _time) = (seconds, 0f);
    }

    /// <param name="angle">Where he goes, in degrees as <see cref="RoadAgent.Angle"/> counts them.</param>
    /// <param name="isWaiting">He stands, whatever he was about to do.</param>
    /// <param name="mayStop">He would be in nobody's way.</param>
    public void Step(float seconds, float angle, bool isWaiting = false, bool mayStop = true)
    {
        if (_cheerLeft > 0f && _settings.Cheering is { } jumps)
        {
            Show(jumps, seconds);
            _renderer.FlipX = false;
            _cheerLeft -= seconds;
            return;
        }

        var side = _behaviour.DirectionalSprites.GetDirectionalSprite(angle);
        var animation = side.AnimatedSpriteDefinition;
        Show(animation, seconds);
        if (isWaiting) _renderer.Sprite = animation.Sprites[0];
        _renderer.FlipX = side.IsFlipped;
        _timeLeft -= seconds;
        if (_timeLeft <= 0f && _settings.HasMultipleStates && (mayStop || Speed <= 0f)) Enter(_settings.GetNextState(_behaviour));
    }

    private void Show(AnimatedSpriteDefinition animation, float seconds)
    {
        _time += seconds;
        _renderer.Sprite = animation.Sprites[(int)(_time * animation.FPS) % animation.Sprites.Count];
    }

    private void Enter(RoadAgentBehaviourSettings.State state) =>
        (_behaviour, _timeLeft) = (state.AnimationDefinition, state.Duration.PickRandom());
}
