namespace Brambleholt.Presentation;

/// <summary>Materials that take the place of the usual ones.</summary>
public sealed record MaterialOverrideSettings(Material? OverrideMaterial = null, Material? OverrideGrayscaleMaterial = null);

/// <summary>One layer of something on the grid.</summary>
public sealed class GridObjectRenderer(SpriteView spriteRenderer)
{
    public SpriteView SpriteRenderer => spriteRenderer;

    public AnimatedSpriteBase? AnimatedSprite { get; init; }

    /// <summary>Seen while it stands still; none if it simply stops.</summary>
    public Sprite? RestingSprite { get; init; }

    /// <summary>Several animations that take turns.</summary>
    public AnimatedSpriteGroup? AnimatedSpriteGroup { get; init; }

    /// <summary>Added to the object's own place in the drawing order.</summary>
    public int SortingOrderOffset { get; init; }

    /// <summary>Shown in pictures of the object too, as in the shop.</summary>
    public bool ShowInPreview { get; init; } = true;

    public bool CanBeGrayedOut { get; init; } = true;

    public MaterialOverrideSettings MaterialOverride { get; init; } = new();

    public void SetSprites(IReadOnlyList<Sprite> sprites)
    {
        if (AnimatedSprite is { } animation) animation.Definition = animation.Definition with { Sprites = sprites };
        else spriteRenderer.Sprite = sprites.Count > 0 ? sprites[0] : null;
    }

    public void SetSortingOrder(int sortingOrder) => spriteRenderer.SortingOrder = sortingOrder + SortingOrderOffset;

    public void SetSortingLayer(SortingLayer sortingLayer) => spriteRenderer.SortingLayer = sortingLayer;

    public void SetColor(Color color) => spriteRenderer.Color = color;

    public void SetMaterial(Material material) => spriteRenderer.Material = MaterialOverride.OverrideMaterial ?? material;

    public void SetGrayedOut(Material material)
    {
        if (CanBeGrayedOut) spriteRenderer.Material = MaterialOverride.OverrideGrayscaleMaterial ?? material;
    }

    public void SetHidden(bool hidden) => spriteRenderer.Enabled = !hidden;

    public void SetPaused(bool paused)
    {
        if (AnimatedSprite is not { } animation) return;
        if (paused)
        {
            animation.Pause();
            if (RestingSprite is not null) spriteRenderer.Sprite = RestingSprite;
        }
        else if (animation.Definition.Sprites.Count > 0) animation.Play();
    }
}
