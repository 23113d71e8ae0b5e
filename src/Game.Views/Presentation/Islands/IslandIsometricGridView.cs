/*
 * Chooses and builds the view for each grid object: roads get a node of their own under the grid's
 * and the loader that draws the ground, tiles a view made from a template with the shared
 * dependencies, other objects none.
 */
namespace Brambleholt.Presentation;

/// <summary>The views of everything on the player's own island.</summary>
public sealed class IslandIsometricGridView : IsometricGridView
{
    private GridObjectViewDependencies? _dependencies;
    private IslandBackgroundLoader? _background;

    public void Initialize(Island island, IslandInput islandInput, GridObjectViewDependencies dependencies, IslandBackgroundLoader background)
    {
        (_dependencies, _background) = (dependencies, background);
        // The fields come first because CreateView takes both as non-null.
        Initialize(island.IsometricGrid, islandInput);
    }

    protected override GridObjectView? CreateView(IGridObject gridObject)
    {
        switch (gridObject)
        {
            case Road road:
                var roadView = new RoadView();
                Node.Add(new Node("Road", roadView));
                roadView.Initialize(road, this, _background!);
                return roadView;
            case GridTile tile:
                var view = GridTileViewTemplates.Create(tile, Node);
                view.Initialize(tile, _dependencies!);
                return view;
            default:
                return null;
        }
    }
}
