using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>A ribbon before something new. The tap that opens it cuts the ribbon: halves fall, balloons rise, paper flies.</summary>
public sealed class OpeningBannerGridTileIcon : ButtonGridTileIcon
{
    public const float Width = 260f;
    public const float Height = 130f;

    /// <summary>Tiles that the ribbon is made for; what is smaller gets a smaller one.</summary>
    private const float TilesWide = 2f;

    private bool _showFireworks;
    private bool _isCut;

    public required Tweener ScissorsTweener { get; init; }

    public required Tweener SplitTweener { get; init; }

    public required Node Party { get; init; }

    public required Node Bow { get; init; }

    public required Picture TouchArea { get; init; }

    public void Initialize(GridSize size, bool showFireworks, Action onClicked)
    {
        _showFireworks = showFireworks;
        var scale = Math.Clamp(size.U / TilesWide, 0.55f, 1.5f);
        Party.LocalScale = new Vector3(scale, scale, 1f);
        Node.Box!.SizeDelta = new Vector2(Width, Height) * scale;
        Initialize(onClicked);
    }

    /// <summary>The party goes on when the building has lost its other signs.</summary>
    public override void Remove()
    {
        if (!Node.ActiveInTree)
        {
            OnOverlayRemoved();
            return;
        }

        Tweener?.StopIfPlaying();
        if (Node.Parent?.Parent is { } canvas) Node.SetParent(canvas, keepWorld: true);
        _isCut = true;
        Run(CutRibbon());
    }

    /// <summary>Nobody sees the rest of the party.</summary>
    protected override void OnDisable()
    {
        if (_isCut) Node.Destroy();
    }

    private IEnumerator CutRibbon()
    {
        TouchArea.Touchable = false;
        ScissorsTweener.Play();
        while (ScissorsTweener.IsPlaying) yield return null;
        Bow.SetActive(false);
        var world = Node.Parent!.Parent!;
        SpawnedParticles.Play(ParkEffect.Confetti, world, Bow.Position);
        if (_showFireworks) SpawnedParticles.Play(ParkEffect.Fireworks, world, Bow.Position + new Vector3(0f, 160f, 0f));
        SplitTweener.Play();
        while (SplitTweener.IsPlaying) yield return null;
        OnOverlayRemoved();
    }
}
