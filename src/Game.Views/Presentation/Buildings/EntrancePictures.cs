namespace Brambleholt.Presentation;

/// <summary>The gate and its wings have a picture for each look. The usual one is painted in the island's colours.</summary>
public static class EntrancePictures
{
    public static string Get(string spriteName, ZooEntranceStyleType style) => style switch
    {
        ZooEntranceStyleType.Roses => spriteName + "/roses",
        ZooEntranceStyleType.Lanterns => spriteName + "/lanterns",
        _ => spriteName,
    };

    /// <summary>Shows a piece of the gate as its island wants it, and again whenever that changes.</summary>
    public static void Follow(GridObjectRendererGroup layers, GridTile tile)
    {
        if (tile.Island is not { } island) return;
        var chosen = island.EntranceLook.Chosen;
        if (island.EntranceLook.Shown != ZooEntranceStyleType.Default) Show();
        island.EntranceLook.ChangedEvent += Show;
        layers.Node.Add(new UntilGone(() => island.EntranceLook.ChangedEvent -= Show));

        void Show()
        {
            var style = island.EntranceLook.Shown;
            if (chosen != island.EntranceLook.Chosen)
                SpawnedParticles.Play(
                    ParkEffect.UpgradeComplete,
                    layers.Node,
                    layers.MainRenderer.SpriteRenderer.Node.Position,
                    SortingLayer.GridObjects,
                    layers.MainRenderer.SpriteRenderer.SortingOrder + 10,
                    extent: 2f);
            chosen = island.EntranceLook.Chosen;
            TileLayers.Change(layers, Get(GridTileViewTemplates.GetSpriteName(tile.Properties), style));
            if (style == ZooEntranceStyleType.Default) IslandColors.Paint(layers, island.IslandId);
        }
    }
}
