/*
 * Names the pages a ShopPopupRequest can open on, with fixed numbers.
 */
namespace Brambleholt.Popups;

public enum ContentTab
{
    Animals = 0,
    Habitats = 1,
    HabitatObjects = 2,
    Facilities = 3,
    Decorations = 4,
    Special = 5,
    Chests = 6,
    Rides = 7,
}
