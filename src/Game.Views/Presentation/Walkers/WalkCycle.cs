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

    /// <summary>Nobody marches in step.</summary>
    private float _time = Rng.Value;

    public WalkCycle(SpriteView renderer, RoadAgentBehaviourSettings settings)
    {
        _renderer = renderer;
        Begin(settings);
    }

    /// <summary>Tiles a second, just now.</summary>
    public float Speed => _behaviour.Speed;

    /// <summary>He has walked for so long that he will stop where he can.</summary>
    public bool IsTired => Speed > 0f && _timeLeft < Farsight;

    /// <summary>Everybody comes walking, some of them for a while already.</summary>
    public void Begin(RoadAgentBehaviourSettings settings)
    {
        _settings = settings;
        Enter(settings.FirstState);
        _timeLeft *= Rng.Value;
    }

    /// <param name="angle">Where he goes, in degrees as <see cref="RoadAgent.Angle"/> counts them.</param>
    /// <param name="isWaiting">He stands, whatever he was about to do.</param>
    /// <param name="mayStop">He would be in nobody's way.</param>
    public void Step(float seconds, float angle, bool isWaiting = false, bool mayStop = true)
    {
        var side = _behaviour.DirectionalSprites.GetDirectionalSprite(angle);
        var animation = side.AnimatedSpriteDefinition;
        _time += seconds;
        _renderer.Sprite = animation.Sprites[isWaiting ? 0 : (int)(_time * animation.FPS) % animation.Sprites.Count];
        _renderer.FlipX = side.IsFlipped;
        _timeLeft -= seconds;
        if (_timeLeft <= 0f && _settings.HasMultipleStates && (mayStop || Speed <= 0f)) Enter(_settings.GetNextState(_behaviour));
    }

    private void Enter(RoadAgentBehaviourSettings.State state) =>
        (_behaviour, _timeLeft) = (state.AnimationDefinition, state.Duration.PickRandom());
}
