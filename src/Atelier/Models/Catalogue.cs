using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Every model that is photographed for the island, by the name of its sprite.</summary>
public static class Catalogue
{
    public static IReadOnlyDictionary<string, Action<Model>> Models { get; } = new Dictionary<string, Action<Model>>
    {
        ["building/lemonadeStand"] = Shops.LemonadeStand,
        ["building/appleCart"] = Shops.AppleCart,
        ["building/pretzelHut"] = Shops.PretzelHut,
        ["building/postcardKiosk"] = Shops.PostcardKiosk,
        ["building/appleTree"] = Plants.AppleTree,
        ["building/silverBirch"] = Plants.Birch,
        ["building/cherryTree"] = Plants.CherryTree,
        ["building/roundBush"] = Plants.RoundBush,
        ["building/lavender"] = Plants.Lavender,
        ["building/daisyBed"] = static model => Plants.FlowerBed(model, White, Mustard),
        ["building/entrance"] = Gate.Entrance,
        ["building/entranceExtension"] = Gate.Wing,
        ["building/visitorCenter"] = Gate.VisitorCenter,
        ["building/specialOffersStore"] = Gate.GiftShop,
        ["building/festivalTerrain"] = Gate.FestivalTerrain,
        ["building/harbour"] = Gate.Harbour,
        ["building/BuySign"] = Yards.ForSale,
        ["building/ExpansionChest"] = Yards.Chest,
        ["yard/1x1"] = static model => Yards.Site(model, 1, 1),
        ["yard/2x1"] = static model => Yards.Site(model, 2, 1),
        ["yard/2x2"] = static model => Yards.Site(model, 2, 2),
        ["yard/3x3"] = static model => Yards.Site(model, 3, 3),
        ["yard/4x4"] = static model => Yards.Site(model, 4, 4),
        ["yard/6x6"] = static model => Yards.Site(model, 6, 6),
        ["yard/8x8"] = static model => Yards.Site(model, 8, 8),
        ["scenery/oak"] = Plants.Oak,
        ["scenery/maple"] = Plants.Maple,
        ["scenery/pine"] = Plants.Pine,
        ["scenery/snowyPine"] = Plants.SnowyPine,
        ["scenery/palm"] = Plants.Palm,
        ["scenery/bush"] = Plants.FloweringBush,
        ["scenery/rock"] = Plants.Rock,
        ["scenery/sandRock"] = Plants.SandRock,
        ["scenery/snowRock"] = Plants.SnowRock,
        ["scenery/grass"] = Plants.Grass,
        ["scenery/mushrooms"] = Plants.Mushrooms,
        ["scenery/log"] = Plants.Log,
        ["road/Path"] = Roads.Path,
        ["road/StonePath"] = Roads.StonePath,
        ["road/WoodPath"] = Roads.WoodPath,
        ["road/MudPath"] = Roads.MudPath,
        ["road/SnowPath"] = Roads.SnowPath,
        ["road/Canal"] = Roads.Canal,
        ["road/parapet/NW"] = static model => Roads.Parapet(model, -1, 0),
        ["road/parapet/NE"] = static model => Roads.Parapet(model, 0, -1),
        ["road/parapet/SW"] = static model => Roads.Parapet(model, 0, 1),
        ["road/parapet/SE"] = static model => Roads.Parapet(model, 1, 0),
    };
}
