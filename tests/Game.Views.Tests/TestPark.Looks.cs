/*
 * Sets static switches of the views back to their defaults, since they outlive a single park.
 */
namespace Brambleholt.Tests;

public sealed partial class TestPark
{
    static partial void ForgetLooks()
    {
        IsometricGridView.TilesHidden = false;
        UpgradeBuildingModuleView.ToggleUpgradeIcons(false);
    }
}
