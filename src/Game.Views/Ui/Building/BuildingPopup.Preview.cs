namespace Brambleholt.Ui;

/// <summary>What the building looks like, and who lives in it.</summary>
public sealed partial class BuildingPopup
{
    private HabitatBuilding? _watchedHabitat;

    /// <summary>Its inhabitants may come and go while the player looks.</summary>
    private void Watch(HabitatBuilding? habitat)
    {
        if (_watchedHabitat is not null)
        {
            _watchedHabitat.GridObjectAddedEvent -= OnContentsChanged;
            _watchedHabitat.GridObjectRemovedEvent -= OnContentsChanged;
        }

        _watchedHabitat = habitat;
        if (habitat is null) return;
        habitat.GridObjectAddedEvent += OnContentsChanged;
        habitat.GridObjectRemovedEvent += OnContentsChanged;
    }

    private void OnContentsChanged(HabitatBaseObject gridObject)
    {
        ShowPreview(isLocked: false);
        ShowBuilding(_watchedHabitat!);
    }

    /// <summary>A home is known by who lives there.</summary>
    /// <param name="isLocked">The player has as many as his level allows.</param>
    private void ShowPreview(bool isLocked)
    {
        var (building, properties) = (Building, BuildingProperties);
        var habitat = building as HabitatBuilding;
        Shell.Title.LocalizedString = habitat?.CurrentSpecies?.LocalizedName ?? properties.LocalizedName;
        Card.Sprite = Sprites.Get($"ui/card/{GridObjectItemView.GetCard(properties.GetVisualRarity(isLocked))}");
        Picture.Initialize(properties, building, isLocked);
        Badges.UpdateBadges(!isLocked, () => CategoryBadges.Get(properties, Game.Properties.WalkersProperties));
        Residents.Show(habitat, HabitatOptions.SelectedTabId ?? HabitatOptionsTab.Animals);
    }
}
