/*
 * Assembles the node trees and renderers from which the pools and the flocks get their views.
 * Layer makes one animated sprite, and Shadow makes a flattened, tinted one out of the same parts.
 * In flying creatures the wings hang on a body node and the shadow on the root, so raising the
 * body leaves the shadow on the ground.
 */
namespace Brambleholt.Presentation;

/// <summary>Builds the views of creatures. Who flies has a shadow that moves like he does.</summary>
public static class MapLifeTemplates
{
    /// <summary>
    /// Its alpha is that of a fully visible creature; ButterflyView scales it while fading.
    /// </summary>
    public static readonly Color ShadowColor = new(0.10f, 0.12f, 0.30f, 0.24f);

    public static readonly Template<AquaticAnimalView> AquaticAnimal = new(static () =>
    {
        var node = new Node("AquaticAnimal");
        var view = new AquaticAnimalView { RendererGroup = new GridObjectRendererGroup(node, Layer(node, "Body")) };
        node.Add(view);
        return view;
    });

    public static readonly Template<BirdView> Bird = new(static () =>
    {
        var (node, body) = (new Node("Bird"), new Node("Body"));
        var view = new BirdView { Body = body, RendererGroup = new GridObjectRendererGroup(node, Layer(body, "Wings"), Shadow(node, 0.8f)) };
        node.Add(body);
        node.Add(view);
        return view;
    });

    /// <summary>
    /// Has no renderers of its own: the view makes its birds from BirdTemplate in OnCreate.
    /// </summary>
    public static readonly Template<BirdFlockView> BirdFlock = new(static () =>
    {
        var view = new BirdFlockView { BirdTemplate = Bird };
        _ = new Node("BirdFlock", view);
        return view;
    });

    public static readonly Template<ButterflyView> Butterfly = new(static () =>
    {
        var (node, body) = (new Node("Butterfly"), new Node("Body"));
        var view = new ButterflyView { Body = body, RendererGroup = new GridObjectRendererGroup(node, Layer(body, "Wings"), Shadow(node, 0.7f)) };
        node.Add(body);
        node.Add(view);
        return view;
    });

    private static GridObjectRenderer Layer(Node parent, string name)
    {
        var renderer = new SpriteView();
        // What to play is known only when the view calls UpdateSprites.
        var animation = new AnimatedSprite { SpriteRenderer = renderer, PlayOnStart = false };
        parent.Add(new Node(name, renderer, animation));
        return new GridObjectRenderer(renderer) { AnimatedSprite = animation };
    }

    /// <summary>On the ground, seen flatter than the creature itself.</summary>
    private static GridObjectRenderer Shadow(Node parent, float size)
    {
        // Being a full layer, it has the AnimatedSprite that UpdateSprites needs, and so it beats
        // its wings along with the body.
        var shadow = Layer(parent, "Shadow");
        shadow.SpriteRenderer.SortingLayer = SortingLayer.Background;
        shadow.SpriteRenderer.Color = ShadowColor;
        // A size of 0.8 gives 0.8 in width and 0.48 in height.
        shadow.SpriteRenderer.Node.LocalScale = new Vector3(size, size * 0.6f, 1f);
        return shadow;
    }
}
