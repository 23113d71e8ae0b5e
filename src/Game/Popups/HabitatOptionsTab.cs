namespace Brambleholt.Popups;

/// <summary>What the player looks at in a habitat.</summary>
public enum HabitatOptionsTab
{
    Animals = 0,
    HabitatObjects = 1,
}
