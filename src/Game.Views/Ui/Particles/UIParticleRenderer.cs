namespace Brambleholt.Ui;

/// <summary>Shows the particles of its node among the pictures of the interface.</summary>
public sealed class UIParticleRenderer : Graphic
{
    private bool _isShowing;

    public required Engine.Animation.Particles ParticleSystem { get; init; }

    protected override bool HasMovingQuads => true;

    public float StartDelay => ParticleSystem.Look.StartDelay;

    public void SetParticleSprite(Sprite particleSprite) => ParticleSystem.Look = ParticleSystem.Look with { Sprites = [particleSprite] };

    public void SetStartColor(Color color) => ParticleSystem.StartColor = color;

    protected override void OnCreate()
    {
        Touchable = false;
        base.OnCreate();
    }

    protected override void OnLateFrame()
    {
        // One more time after the last has gone, to wipe it away.
        if (_isShowing || ParticleSystem.HasLive) SetVerticesDirty();
        _isShowing = ParticleSystem.HasLive;
    }

    protected override void Fill(Pen pen) => ParticleQuads.Fill(pen, ParticleSystem);
}
