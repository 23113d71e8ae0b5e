/*
 * Shows a random piece of litter and, once the model reports it cleaned, a short broom animation.
 * OnCreate subscribes to TrashCleanedEvent; OnCleaned either runs Sweep as a coroutine or removes
 * the node at once. Both ways end in Node.Destroy, and OnDestroy takes the subscription back.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>Litter on a road. A broom comes and sweeps it away; then this goes, too: most roads are clean.</summary>
public sealed class TrashView : Component
{
    private const float SweepSeconds = 0.75f;
    private const float Swings = 2.5f;

    private static readonly string[] TrashSprites = ["litter/lemonade", "litter/banana", "litter/popcorn"];

    private readonly TrashSpawnerBuildingModule _module;
    private readonly SpriteView _trash;

    public TrashView(TrashSpawnerBuildingModule module, int sortingOrder)
    {
        _module = module;
        _trash = new SpriteView { Sprite = Sprites.Get(TrashSprites.PickRandom()!), SortingOrder = sortingOrder };
    }

    protected override void OnCreate()
    {
        Node.Add(_trash);
        CurrencyAnimationSource.AddTo(Node, _module);
        _module.TrashCleanedEvent += OnCleaned;
    }

    protected override void OnDestroy() => _module.TrashCleanedEvent -= OnCleaned;

    private void OnCleaned(TrashSpawnerBuildingModule module, Currency reward)
    {
        // Nobody sees a sweep on a switched-off node, so the litter goes without one.
        if (Node.ActiveInTree) Run(Sweep());
        else Node.Destroy();
    }

    private IEnumerator Sweep()
    {
        var renderer = new SpriteView { Sprite = Sprites.Get("currency/Broom"), SortingLayer = SortingLayer.Overlay };
        var broom = new Node("Broom", renderer) { LocalScale = new Vector3(0.5f, 0.5f, 1f) };
        Node.Add(broom);
        AudioManager.PlayClip(Clip.Woosh);
        for (var time = 0f; time < SweepSeconds; time += Clock.Delta)
        {
            var share = time / SweepSeconds;
            // Makes two and a half full swings: at a share of 0.1 the sine is 1, which puts the
            // broom at x = 16 with a tilt of -20 degrees.
            var swing = MathF.Sin(share * Swings * MathF.Tau);
            broom.LocalPosition = new Vector3(swing * 16f, 26f, 0f);
            broom.LocalEuler = new Vector3(0f, 0f, swing * -20f);
            _trash.Color = Color.White with { A = 1f - share };
            // The broom stays opaque for three quarters of the time, then fades: at a share of 0.9
            // its alpha is 0.4.
            renderer.Color = Color.White with { A = Math.Min(1f, (1f - share) * 4f) };
            yield return null;
        }

        // Played on the parent, because this node goes in the next step.
        SpawnedParticles.Play(ParkEffect.Dust, Node.Parent!, Node.Position);
        Node.Destroy();
    }
}
