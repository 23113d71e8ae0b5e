namespace Brambleholt.Ui;

/// <summary>What a popup may use of the scene that it opens over.</summary>
public sealed class PopupViewModel
{
    public required Camera UICamera { get; init; }

    /// <summary>None where there is no park behind the popup.</summary>
    public HUDRegionUpdater? HUDRegionUpdater { get; init; }

    /// <summary>Leads to other scenes, and to the same one built anew.</summary>
    public SceneLoader? SceneLoader { get; init; }

    public InputDisableRequestHandler? InputDisableRequestHandler { get; init; }
}
