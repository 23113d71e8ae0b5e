/*
 * Puts together the nodes of a weather: one parent that can be switched off, and under it a mesh,
 * a DriftView and a fade for each look. The private Build makes the mesh and its DriftView;
 * BuildComponent adds the fade to it. Cloud shadows use the private Build alone, so they have no
 * fade and belong to no WeatherStateView.
 */
namespace Brambleholt.Presentation;

/// <summary>Builds what drifts past the camera.</summary>
public static class WeatherTemplates
{
    private const float FadeSeconds = 4f;

    /// <summary>Above everything on the island, below all signs.</summary>
    private const int SortingOrder = 1 << 20;

    /// <summary>
    /// One material shared by all looks that glow.
    /// </summary>
    private static readonly Material Light = new("Light", Look.Glow);

    /// <summary>Shadows of clouds cross the island in any weather.</summary>
    public static void BuildCloudShadows(Node parent, Camera camera) => Build(parent, camera, new DriftLook
    {
        Sprites = [Sprites.Get("weather/cloud")],
        Count = 6,
        Scale = new(4.2f, 7.5f),
        Velocity = new Vector2(34f, -9f),
        Opacity = 0.16f,
        IsOnIsland = true,
    });

    /// <summary>
    /// The caller still has to call Initialize on the result, which gives it its timing and hides
    /// it.
    /// </summary>
    public static WeatherStateView Build(Node parent, Camera camera, string name, IReadOnlyList<DriftLook> looks)
    {
        var node = new Node(name);
        parent.Add(node);
        var view = new WeatherStateView { Components = [.. looks.Select(look => BuildComponent(node, camera, look))] };
        node.Add(view);
        return view;
    }

    private static WeatherStateComponentView BuildComponent(Node parent, Camera camera, DriftLook look)
    {
        var mesh = Build(parent, camera, look);
        // The fade works on the mesh view as a whole, since DriftView writes the vertices and
        // their own opacity anew in each late frame.
        var fade = new Tweener
        {
            Tracks = [new SpriteRendererAlphaTweenerTrack { Component = mesh, From = 0f, To = 1f, Duration = FadeSeconds }],
            DeltaTimeType = DeltaTimeType.Game,
        };
        var component = new WeatherStateComponentView { FadeTweener = fade };
        // The mesh has its node only since Build put it into one, so the fade can't be added
        // earlier.
        mesh.Node.Add(fade);
        mesh.Node.Add(component);
        return component;
    }

    private static MeshView Build(Node parent, Camera camera, DriftLook look)
    {
        var mesh = new MeshView { SortingLayer = SortingLayer.Overlay, SortingOrder = SortingOrder, Material = look.Glows ? Light : Material.Plain };
        parent.Add(new Node("Drift", mesh, new DriftView { Camera = camera, Mesh = mesh, Look = look }));
        return mesh;
    }
}
