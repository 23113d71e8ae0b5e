namespace Brambleholt.Presentation;

/// <summary>
/// The earth around a home: one in the colour of its island still shows where it ends. It lies below all of the home, so it waits
/// for the meadow's picture, which is read from the disk; alone it would be a dark hole in the park.
/// </summary>
public sealed class HabitatRim : Component
{
    /// <summary>Tiles that it reaches beyond the fence.</summary>
    private const float Width = 0.09f;

    private readonly BuildingUnderlay _earth;
    private readonly SpriteView _meadow;
    private readonly Color _color;

    private HabitatRim(BuildingUnderlay earth, SpriteView meadow, Color color)
    {
        (_earth, _meadow, _color) = (earth, meadow, color);
        _earth.SetColor(Color.Clear);
    }

    public static void AddTo(Node home, HabitatBuilding habitat, SpriteView meadow)
    {
        var earth = BuildingUnderlay.Template.New(home);
        earth.SetSize(habitat.Area.Size, -Width);
        earth.Node.Add(new HabitatRim(earth, meadow, Color.Hex(habitat.BiomeType switch
        {
            HabitatBiomeType.Arctic => "86A9CC",
            HabitatBiomeType.Mountains => "6F6A78",
            HabitatBiomeType.SeaLife => "4C93AC",
            HabitatBiomeType.Jungle => "47702F",
            HabitatBiomeType.Forest => "6A4A2E",
            _ => "9A6636",
        })));
    }

    protected override void OnFrame()
    {
        if (_meadow.Sprite?.Silhouette is null) return;
        _earth.SetColor(_color);
        Enabled = false;
    }
}
