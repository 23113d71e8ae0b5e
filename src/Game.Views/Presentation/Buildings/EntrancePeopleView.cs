namespace Brambleholt.Presentation;

/// <summary>Somebody who stands around.</summary>
/// <param name="SetRotation">He always faces the same way.</param>
/// <param name="Rotation">Degrees.</param>
public sealed record EntrancePerson(EntrancePersonType Type, GridObjectRendererGroup Renderer, bool SetRotation = false, float Rotation = 0f);

/// <summary>People who wait and chat before a building of the plaza. They are drawn as part of it.</summary>
public sealed class EntrancePeopleView : Component
{
    public required IReadOnlyList<EntrancePerson> People { get; init; }

    /// <param name="chance">That somebody is there, for each; the mascot and the harbour's crew never miss a day.</param>
    public void Initialize(GridObjectRendererGroup parent, float chance, float fpsVariation)
    {
        foreach (var person in People)
        {
            parent.ChildRenderers.Add(person.Renderer.MainRenderer);
            parent.ChildRenderers.AddRange(person.Renderer.ChildRenderers);
            var isThere = person.Type is EntrancePersonType.Mascot or EntrancePersonType.Harbour || Rng.Value <= chance;
            person.Renderer.Node.SetActive(isThere);
            if (!isThere || EntrancePeopleAssetCollection.GetAsset(person.Type)?.PickRandom() is not { } looks) continue;
            UpdateSprite(person.SetRotation ? person.Rotation : Rng.Range(0f, 360f), person.Renderer, looks, fpsVariation);
        }
    }

    public void SetPresent(bool isPresent)
    {
        foreach (var person in People) person.Renderer.Node.SetActive(isPresent);
    }

    public static void UpdateSprite(float angle, GridObjectRendererGroup rendererGroup, DirectionalSprites directionalSprites, float fpsVariation)
    {
        var side = directionalSprites.GetDirectionalSprite(angle);
        var animation = side.AnimatedSpriteDefinition;
        var renderer = rendererGroup.MainRenderer;
        renderer.SpriteRenderer.FlipX = side.IsFlipped;
        renderer.AnimatedSprite!.Play(animation with { FPS = animation.FPS + Rng.Range(-fpsVariation, fpsVariation) });
    }
}
