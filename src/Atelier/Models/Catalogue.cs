/*
 * Connects the names of sprites with the code that builds them, in one dictionary each for still
 * models, movements and portraits, and tells which sprites are shown mirrored. Bare holds the
 * still models; Models adds a snowy twin for those that IsSnowy lets through. The rules read only
 * the name: its first part is the kind, and a part after the model's name is a look. Static fields
 * are filled from top to bottom, so the lists of names and Bare have to stay above Models, which
 * reads them while it is being filled.
 */
using Atelier.Baking;
using Atelier.Creatures;
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Every model that is photographed for the island, by the name of its sprite.</summary>
public static class Catalogue
{
    /// <summary>
    /// Kinds that may be mirrored, each with its slash, since IsMirrored only compares beginnings.
    /// A kind that is missing here is not mirrored: "road/Path" gives false. The two lists below
    /// take out exceptions together with their looks, so "building/entrance/roses" gives false as
    /// well. A longer name is not a look, though: "building/entranceExtension" does not begin with
    /// "building/entrance/", so it stays mirrored, and "life/duckling" needs an entry of its own
    /// beside "life/duck".
    /// </summary>
    private static readonly string[] Mirrored = ["building/", "rail/", "habitatObject/", "scenery/", "walker/", "life/"];

    /// <summary>What has its place on every island, and who is photographed from all sides or looks the same from both.</summary>
    private static readonly string[] NeverMirrored =
    [
        "building/entrance", "building/visitorCenter", "building/specialOffersStore", "building/festivalTerrain", "building/harbour",
        "building/plazaFountain", "building/plazaSandcastle", "building/plazaTotem", "building/plazaIgloo", "building/plazaAnchor",
        "building/plazaFlowers", "building/plazaLamp", "building/plazaBanner", "building/pawGarden", "building/sunDeck",
        "building/dolphinFountain", "building/waterfallRock", "building/BuySign", "building/ExpansionChest", "life/boat", "life/duck", "life/duckling", "life/butterfly",
    ];

    /// <summary>Turned around they would look much the same, so nobody can turn them.</summary>
    private static readonly string[] SameFromBothSides =
    [
        "building/frogFountain", "building/windSpinner", "building/fireflyJar", "building/hotAirBasket", "building/starPlaza", "building/roseGarden",
        "building/plumeria", "building/willow", "building/tulipBed", "building/peonyBed", "building/orchidBed",
    ];

    /// <summary>What has its place on every island, grows only where it is warm, or lies under snow already.</summary>
    private static readonly string[] NeverSnowy =
    [
        .. NeverMirrored, "building/entranceExtension", "building/arcticFloe", "building/icicleBar",
        // No snow stays on what never stands still.
        "building/leafCarousel", "building/swanBoats", "building/kiteSwing", "building/lanternWheel", "building/otterSlide", "building/treetopRailway", "building/mirrorGrotto",
        "building/puppetTheatre", "building/whaleRide", "building/skyLanternTower", "building/brambleRacer", "building/glacierDash", "building/fireflyComet",
        "building/frogFountain", "building/windSpinner",
        "building/lilyPond", "building/bandstand", "building/hedgeMaze", "building/clockTower", "building/dolphinFountain", "building/waterfallRock",
        "building/stormBell",
        // Somebody sweeps it every morning: who would see it under the snow?
        "building/sunTile", "building/starPlaza",
        // It is warm inside.
        "building/glassHouse",
        // Found where it never snows, or where it always does.
        "building/giantShell", "building/mossFrog", "building/iceStar",
    ];

    /// <summary>Degrees from the way that leads down to the right.</summary>
    internal const float TowardViewer = 45f;

    /// <summary>They have a climate of their own.</summary>
    private static readonly string[] HabitatGrounds =
    [
        "building/savannaMeadow", "building/savannaPlain", "building/jungleGlade", "building/jungleValley", "building/forestClearing", "building/forestHollow",
        "building/mountainLedge", "building/seaCove",
    ];

    /// <summary>What stands in every home, also in the coldest.</summary>
    private static readonly string[] FitsEverywhere =
    [
        "habitatObject/flatStone", "habitatObject/tallGrass", "habitatObject/oldTyre", "habitatObject/smallPond",
    ];

    /// <summary>
    /// The models without snow. A key under "building/" gets a snowy twin in Models unless
    /// NeverSnowy or HabitatGrounds holds it back, so a new building needs a decision about both
    /// snow and mirroring. Builders that need more than a model are wrapped in a lambda. Calls such
    /// as Statues.Of("lion", 1.5f) run while this table is filled, and the action they return is
    /// what is kept. A key written twice raises no error here: the later line replaces the earlier
    /// one.
    /// </summary>
    private static readonly Dictionary<string, Action<Model>> Bare = new()
    {
        ["building/lemonadeStand"] = Shops.LemonadeStand,
        ["building/appleCart"] = Shops.AppleCart,
        ["building/pretzelHut"] = Shops.PretzelHut,
        ["building/postcardKiosk"] = Shops.PostcardKiosk,
        ["building/littleWashroom"] = Stalls.Washroom,
        ["building/cocoaCorner"] = Stalls.CocoaCorner,
        ["building/hammockGrove"] = Stalls.HammockGrove,
        ["building/pancakePorch"] = Stalls.PancakePorch,
        ["building/plasterPost"] = Stalls.PlasterPost,
        ["building/balloonBarrow"] = Stalls.BalloonBarrow,
        ["building/noodleNook"] = Restaurants.NoodleNook,
        ["building/juicePress"] = Restaurants.JuicePress,
        ["building/teaGarden"] = Restaurants.TeaGarden,
        ["building/berryPieBakery"] = Restaurants.BerryPieBakery,
        ["building/smoothieShack"] = Restaurants.SmoothieShack,
        ["building/farmKitchen"] = Restaurants.FarmKitchen,
        ["building/lighthouseGrill"] = Restaurants.LighthouseGrill,
        ["building/icicleBar"] = Restaurants.IcicleBar,
        ["building/sunhatShop"] = Boutiques.SunhatShop,
        ["building/plushWorkshop"] = Boutiques.PlushWorkshop,
        ["building/kiteLoft"] = Boutiques.KiteLoft,
        ["building/clockmaker"] = Boutiques.Clockmaker,
        ["building/gardenWashroom"] = Pavilions.GardenWashroom,
        ["building/grandWashroom"] = Pavilions.GrandWashroom,
        ["building/sunnyInfirmary"] = Pavilions.SunnyInfirmary,
        ["building/readingPavilion"] = Pavilions.ReadingPavilion,
        ["building/shadedArbour"] = Pavilions.ShadedArbour,
        ["building/proteinKitchen"] = Workshops.ProteinKitchen,
        ["building/brightIdeasLab"] = Workshops.BrightIdeasLab,
        ["building/sunGarden"] = Workshops.SunGarden,
        ["building/toolYard"] = Workshops.ToolYard,
        ["building/troutPond"] = Workshops.TroutPond,
        ["building/keepersLodge"] = Workshops.KeepersLodge,
        ["building/drawingOffice"] = Workshops.DrawingOffice,
        ["building/windmill"] = Services.Windmill,
        ["building/keepersHut"] = Services.KeepersHut,
        ["building/greensGarden"] = Services.GreensGarden,
        ["building/nurseryHouse"] = Services.NurseryHouse,
        ["building/parkOffice"] = Services.ParkOffice,
        ["building/rainCistern"] = Services.RainCistern,
        ["building/wickerBin"] = Services.WickerBin,
        ["building/supplyBarn"] = Halls.SupplyBarn,
        ["building/starlightPictures"] = Halls.StarlightPictures,
        ["building/savannaMeadow"] = static model => Habitats.Savanna(model, 6f),
        ["building/jungleGlade"] = static model => Habitats.Jungle(model, 6f),
        ["building/forestClearing"] = static model => Habitats.Forest(model, 6f),
        ["building/mountainLedge"] = static model => Habitats.Mountains(model, 6f),
        ["building/arcticFloe"] = static model => Habitats.Arctic(model, 6f),
        ["building/seaCove"] = static model => Habitats.Sea(model, 6f),
        ["building/jungleValley"] = static model => Habitats.Jungle(model, 8f),
        ["building/forestHollow"] = static model => Habitats.Forest(model, 8f),
        ["building/savannaPlain"] = static model => Habitats.Savanna(model, 8f),
        ["building/leafCarousel"] = Attractions.LeafCarousel,
        ["building/swanBoats"] = Attractions.SwanBoats,
        ["building/kiteSwing"] = Attractions.KiteSwing,
        ["building/lanternWheel"] = Attractions.LanternWheel,
        ["building/otterSlide"] = Attractions.OtterSlide,
        ["building/treetopRailway"] = Attractions.TreetopRailway,
        ["building/mirrorGrotto"] = Attractions.MirrorGrotto,
        ["building/puppetTheatre"] = Attractions.PuppetTheatre,
        ["building/whaleRide"] = Attractions.WhaleRide,
        ["building/skyLanternTower"] = Attractions.SkyLanternTower,
        ["building/brambleRacer"] = Coasters.BrambleRacer,
        ["building/glacierDash"] = Coasters.GlacierDash,
        ["building/fireflyComet"] = Coasters.FireflyComet,
        ["ride/lamps/4x4"] = RideOrnaments.Lamps(4),
        ["ride/lamps/5x5"] = RideOrnaments.Lamps(5),
        ["ride/lamps/6x6"] = RideOrnaments.Lamps(6),
        ["ride/flags/4x4"] = RideOrnaments.Flags(4),
        ["ride/flags/5x5"] = RideOrnaments.Flags(5),
        ["ride/flags/6x6"] = RideOrnaments.Flags(6),
        ["building/oakBench"] = Decorations.Bench,
        ["building/loveSeat"] = Decorations.LoveSeat,
        ["building/gardenLantern"] = Decorations.GardenLantern,
        ["building/paperLantern"] = Decorations.PaperLantern,
        ["building/wayPost"] = Decorations.WayPost,
        ["building/leafBasket"] = Decorations.LeafBasket,
        ["building/bunting"] = Decorations.Bunting,
        ["building/birdBath"] = Decorations.BirdBath,
        ["building/stoneHare"] = Decorations.StoneHare,
        ["building/bronzeMeerkat"] = Statues.Of("meerkat", 1.35f),
        ["building/bronzeGiraffe"] = Statues.Of("giraffe", 1.9f),
        ["building/bronzeLion"] = Statues.Of("lion", 1.5f),
        ["building/bronzeBrownBear"] = Statues.Of("brownBear", 1.45f),
        ["building/bronzeWhiteRhino"] = Statues.Of("whiteRhino", 1.6f),
        ["building/bronzePolarBear"] = Statues.Of("polarBear", 1.5f),
        ["building/bronzeGorilla"] = Statues.Of("gorilla", 1.4f),
        ["building/picnicLawn"] = Decorations.PicnicLawn,
        ["building/hayBales"] = Decorations.HayBales,
        ["building/sunTile"] = Decorations.SunTile,
        ["building/hedgeArch"] = Decorations.HedgeArch,
        ["building/parkMap"] = Decorations.ParkMap,
        ["building/appleTree"] = Plants.AppleTree,
        ["building/silverBirch"] = Plants.Birch,
        ["building/cherryTree"] = Plants.CherryTree,
        ["building/roundBush"] = Decorations.RoundBush,
        ["building/lavender"] = Plants.Lavender,
        ["building/mosaicBench"] = Treasures.MosaicBench,
        ["building/topiaryBear"] = Treasures.TopiaryBear,
        ["building/bronzeElephant"] = Treasures.BronzeElephant,
        ["building/tieredFountain"] = Treasures.TieredFountain,
        ["building/teapotHouse"] = Keepsakes.TeapotHouse,
        ["building/wishingWell"] = Keepsakes.WishingWell,
        ["building/badgerGnomes"] = Keepsakes.BadgerGnomes,
        ["building/moonLamp"] = Keepsakes.MoonLamp,
        ["building/musicBox"] = Keepsakes.MusicBox,
        ["building/founder"] = Treasures.Founder,
        ["building/singingFountain"] = Treasures.SingingFountain,
        ["building/lanternTree"] = Treasures.LanternTree,
        ["building/blossomPavilion"] = Showpieces.BlossomPavilion,
        ["building/coralFountain"] = Showpieces.CoralFountain,
        ["building/idolGate"] = Showpieces.IdolGate,
        ["building/auroraDome"] = Showpieces.AuroraDome,
        ["building/topiaryGiraffes"] = GrandGardens.TopiaryGiraffes,
        ["building/lanternAvenue"] = GrandGardens.LanternAvenue,
        ["building/rosePergola"] = GrandGardens.RosePergola,
        ["building/lilyPond"] = GrandGardens.LilyPond,
        ["building/bandstand"] = GrandSights.Bandstand,
        ["building/hedgeMaze"] = GrandGardens.HedgeMaze,
        ["building/clockTower"] = GrandSights.ClockTower,
        ["building/dolphinFountain"] = GrandSights.DolphinFountain,
        ["building/glassHouse"] = GrandSights.GlassHouse,
        ["building/waterfallRock"] = GrandSights.WaterfallRock,
        ["building/owlOak"] = LandTreasures.OwlOak,
        ["building/giantShell"] = LandTreasures.GiantShell,
        ["building/mossFrog"] = LandTreasures.MossFrog,
        ["building/iceStar"] = LandTreasures.IceStar,
        ["building/stormBell"] = LandTreasures.StormBell,
        ["building/daisyBed"] = static model => FlowerBeds.Daisies(model),
        ["building/tulipBed"] = FlowerBeds.Tulips,
        ["building/peonyBed"] = FlowerBeds.Peonies,
        ["building/orchidBed"] = FlowerBeds.Orchids,
        ["building/witheredBed"] = FlowerBeds.Withered,
        ["building/frogFountain"] = Ornaments.FrogFountain,
        ["building/woodenOwl"] = Ornaments.WoodenOwl,
        ["building/froggyBin"] = Ornaments.FroggyBin,
        ["building/windSpinner"] = Ornaments.WindSpinner,
        ["building/streetLamp"] = Ornaments.StreetLamp,
        ["building/fireflyJar"] = Ornaments.FireflyJar,
        ["building/hotAirBasket"] = Ornaments.HotAirBasket,
        ["building/plumeria"] = Gardens.Plumeria,
        ["building/willow"] = Gardens.OldWillow,
        ["building/topiaryWhale"] = Gardens.TopiaryWhale,
        ["building/roseGarden"] = Gardens.RoseGarden,
        ["building/starPlaza"] = Gardens.StarPlaza,
        ["building/entrance"] = Gate.Entrance,
        ["building/entranceExtension"] = Gate.Wing,
        ["building/entrance/roses"] = GateLooks.RoseEntrance,
        ["building/entranceExtension/roses"] = GateLooks.RoseWing,
        ["building/entrance/lanterns"] = GateLooks.LanternEntrance,
        ["building/entranceExtension/lanterns"] = GateLooks.LanternWing,
        ["building/visitorCenter"] = Gate.VisitorCenter,
        ["building/specialOffersStore"] = Gate.GiftShop,
        ["building/festivalTerrain"] = FestivalGround.Party,
        ["building/festivalTerrain/asleep"] = FestivalGround.Asleep,
        ["building/festivalTerrain/decked"] = FestivalGround.Decked,
        ["building/harbour"] = Harbour.Pier,
        ["building/plazaFlowers"] = PlazaThings.Flowers,
        ["building/plazaLamp"] = PlazaThings.Lamp,
        ["building/plazaBanner"] = PlazaThings.Banner,
        ["building/BuySign"] = Yards.ForSale,
        ["building/BuySign/sale"] = Yards.OnSale,
        ["building/ExpansionChest"] = Yards.Chest,
        ["yard/1x1"] = static model => Yards.Site(model, 1, 1),
        ["yard/2x1"] = static model => Yards.Site(model, 2, 1),
        ["yard/2x2"] = static model => Yards.Site(model, 2, 2),
        ["yard/3x2"] = static model => Yards.Site(model, 3, 2),
        ["yard/4x2"] = static model => Yards.Site(model, 4, 2),
        ["yard/3x3"] = static model => Yards.Site(model, 3, 3),
        ["yard/4x4"] = static model => Yards.Site(model, 4, 4),
        ["yard/5x5"] = static model => Yards.Site(model, 5, 5),
        ["yard/6x6"] = static model => Yards.Site(model, 6, 6),
        ["yard/8x8"] = static model => Yards.Site(model, 8, 8),
        ["habitatObject/feedingTray"] = HabitatObjects.FeedingTray,
        ["habitatObject/feedingTray/meat"] = HabitatObjects.TrayOfMeat,
        ["habitatObject/feedingTray/fish"] = HabitatObjects.TrayOfFish,
        ["habitatObject/feedingTray/empty"] = HabitatObjects.EmptyTray,
        ["habitatObject/crate"] = HabitatObjects.Crate,
        ["habitatObject/raft"] = HabitatObjects.Raft,
        ["habitatObject/rubberBall"] = HabitatObjects.RubberBall,
        ["habitatObject/flatStone"] = HabitatObjects.FlatStone,
        ["habitatObject/tallGrass"] = HabitatObjects.TallGrass,
        ["habitatObject/woodenShed"] = HabitatObjects.WoodenShed,
        ["habitatObject/woodenShed/Savanna"] = SleepingHuts.Savanna,
        ["habitatObject/woodenShed/Jungle"] = SleepingHuts.Jungle,
        ["habitatObject/woodenShed/Forest"] = SleepingHuts.Forest,
        ["habitatObject/woodenShed/Mountains"] = SleepingHuts.Mountains,
        ["habitatObject/woodenShed/Arctic"] = SleepingHuts.Arctic,
        ["habitatObject/woodenShed/SeaLife"] = SleepingHuts.Sea,
        ["habitatObject/termiteMound"] = HabitatObjects.TermiteMound,
        ["habitatObject/hangingVine"] = HabitatObjects.HangingVine,
        ["habitatObject/toadstools"] = static model => model.At(0f, 0f, 0f, Plants.Mushrooms, scale: 1.7f),
        ["habitatObject/oldTyre"] = HabitatObjects.OldTyre,
        ["habitatObject/hollowLog"] = HabitatObjects.HollowLog,
        ["habitatObject/thornBush"] = HabitatObjects.ThornBush,
        ["habitatObject/giantFern"] = HabitatObjects.GiantFern,
        ["habitatObject/scree"] = HabitatObjects.Scree,
        ["habitatObject/smallPond"] = HabitatObjects.SmallPond,
        ["habitatObject/edelweiss"] = HabitatObjects.Edelweiss,
        ["habitatObject/acacia"] = HabitatObjects.Acacia,
        ["building/plazaFountain"] = Forecourt.Fountain,
        ["building/plazaSandcastle"] = Forecourt.Sandcastle,
        ["building/plazaTotem"] = Forecourt.Totem,
        ["building/plazaIgloo"] = Forecourt.Igloo,
        ["building/plazaAnchor"] = Forecourt.Anchor,
        ["building/pawGarden"] = Forecourt.PawGarden,
        ["building/sunDeck"] = Forecourt.SunDeck,
        ["building/bronzeCup"] = Trophies.Cup(Trophies.Bronze),
        ["building/silverCup"] = Trophies.Cup(Trophies.Silver),
        ["building/goldenCup"] = Trophies.Cup(Trophies.Gold),
        ["building/diamondCup"] = Trophies.Cup(Trophies.Diamond),
        ["building/flamingoStatue"] = Festivals.Statue("flamingo"),
        ["building/giantPandaStatue"] = Festivals.Statue("giantPanda"),
        ["building/hyacinthMacawStatue"] = Festivals.Statue("hyacinthMacaw"),
        ["building/blackPantherStatue"] = Festivals.Statue("blackPanther"),
        ["building/cheetahStatue"] = Festivals.Statue("cheetah"),
        ["building/whiteTigerStatue"] = Festivals.Statue("whiteTiger"),
        ["building/arcticWolfStatue"] = Festivals.Statue("arcticWolf"),
        ["building/whiteReindeerStatue"] = Festivals.Statue("whiteReindeer"),
        ["building/mammothStatue"] = Festivals.Statue("mammoth", isFossil: true),
        ["building/giantDeerStatue"] = Festivals.Statue("giantDeer", isFossil: true),
        ["building/caveLionStatue"] = Festivals.Statue("caveLion", isFossil: true),
        ["building/woollyRhinoStatue"] = Festivals.Statue("woollyRhino", isFossil: true),
        ["building/snowGlobe"] = Trophies.SnowGlobe,
        ["building/midsummerWreath"] = Trophies.MidsummerWreath,
        ["event/cheapLand"] = EventScenes.CheapLand,
        ["event/quickLand"] = EventScenes.QuickLand,
        ["event/easyLand"] = EventScenes.EasyLand,
        ["event/vegetables"] = EventScenes.Vegetables,
        ["event/meat"] = EventScenes.Meat,
        ["event/fish"] = EventScenes.Fish,
        ["event/soapOrders"] = EventScenes.SoapOrders,
        ["event/broomOrders"] = EventScenes.BroomOrders,
        ["event/waterOrders"] = EventScenes.WaterOrders,
        ["event/vegetableOrders"] = EventScenes.VegetableOrders,
        ["event/greaseOrders"] = EventScenes.GreaseOrders,
        ["event/drillOrders"] = EventScenes.DrillOrders,
        ["event/tournament"] = EventScenes.Tournament,
        ["event/summerGifts"] = EventScenes.SummerGifts,
        ["event/winterGifts"] = EventScenes.WinterGifts,
        ["event/coinSale"] = EventScenes.CoinSale,
        ["event/goldSale"] = EventScenes.GoldSale,
        ["event/bundleSale"] = EventScenes.BundleSale,
        ["event/gateSale"] = EventScenes.GateSale,
        ["event/loveSeason"] = Festivals.Love,
        ["event/springSeason"] = Festivals.Spring,
        ["event/featherFlight"] = Festivals.Feathers,
        ["event/rainforest"] = Festivals.Rainforest,
        ["event/savannaSafari"] = Festivals.Savanna,
        ["event/orientTales"] = Festivals.Tales,
        ["event/polarExpedition"] = Festivals.Polar,
        ["event/holidaySeason"] = Festivals.Holidays,
        ["event/dig"] = Festivals.Dig,
        ["map/Island01"] = Dioramas.HomeMeadow,
        ["map/Island02"] = Dioramas.ShellBay,
        ["map/Island03"] = Dioramas.FernDeep,
        ["map/Island04"] = Dioramas.Frostholm,
        ["map/Island05"] = Dioramas.Stormhead,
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
        ["scenery/oakGrove"] = Wilds.OakGrove,
        ["scenery/mapleGrove"] = Wilds.MapleGrove,
        ["scenery/pineGrove"] = Wilds.PineGrove,
        ["scenery/snowyGrove"] = Wilds.SnowyGrove,
        ["scenery/palmGrove"] = Wilds.PalmGrove,
        ["scenery/jungleGiant"] = Wilds.JungleGiant,
        ["scenery/fern"] = Wilds.Fern,
        ["scenery/hibiscus"] = Wilds.Hibiscus,
        ["scenery/wildflowers"] = Wilds.Wildflowers,
        ["scenery/beachGrass"] = Wilds.BeachGrass,
        ["scenery/seashells"] = Wilds.Seashells,
        ["scenery/iceCrystals"] = Wilds.IceCrystals,
        ["scenery/snowman"] = Wilds.Snowman,
        ["scenery/basaltColumns"] = Wilds.BasaltColumns,
        ["scenery/heather"] = Wilds.Heather,
        ["cover/clover"] = GroundCovers.Clover,
        ["cover/daisies"] = GroundCovers.Daisies,
        ["cover/greenTuft"] = GroundCovers.GreenTuft,
        ["cover/dryTuft"] = GroundCovers.DryTuft,
        ["cover/frostyTuft"] = GroundCovers.FrostyTuft,
        ["cover/pebbles"] = GroundCovers.Pebbles,
        ["cover/sandPebbles"] = GroundCovers.SandPebbles,
        ["cover/snowPebbles"] = GroundCovers.SnowPebbles,
        ["cover/shells"] = GroundCovers.Shells,
        ["cover/fernSprout"] = GroundCovers.FernSprout,
        ["cover/jungleBloom"] = GroundCovers.JungleBloom,
        ["cover/fallenLeaves"] = GroundCovers.FallenLeaves,
        ["cover/puddle"] = GroundCovers.Puddle,
        ["cover/icePatch"] = GroundCovers.IcePatch,
        ["cover/pawPrints"] = GroundCovers.PawPrints,
        ["cover/berryTwig"] = GroundCovers.BerryTwig,
        ["cover/heatherSprig"] = GroundCovers.HeatherSprig,
        ["litter/lemonade"] = Litter.Lemonade,
        ["litter/banana"] = Litter.Banana,
        ["litter/popcorn"] = Litter.Popcorn,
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

    /// <summary>What moves, by the name of its sprites; a number for each moment follows after '#'. Rails have a piece for each.</summary>
    public static IReadOnlyDictionary<string, Movement> Movements { get; } = new Dictionary<string, Movement>(
    [
        .. People.All.SelectMany(walker => FromBothSides($"walker/{walker.Key}", People.Frames, (model, phase) => walker.Value(model, phase, Gait.Walking))),
        .. People.All.Where(static walker => walker.Key.StartsWith("guest", StringComparison.Ordinal))
            .Select(static guest => KeyValuePair.Create($"cheer/{guest.Key}", new Movement(
                People.FramesOfJump,
                (model, phase) => model.At(0f, 0f, 0f, figure => guest.Value(figure, phase, Gait.Cheering), turn: TowardViewer)))),
        .. Birds.All.SelectMany(bird => FromBothSides($"life/{bird.Key}", Birds.Frames, bird.Value, Footing.Air)),
        .. Butterflies.All.Select(butterfly => KeyValuePair.Create($"life/butterfly/{butterfly.Key}", new Movement(Butterflies.Frames, butterfly.Value, Footing.Air))),
        .. Songbirds.All.Select(bird => KeyValuePair.Create($"life/{bird.Key}/sitting", new Movement(Songbirds.Frames, bird.Value, Footing.Air))),
        .. WaterLife.All.Concat(Swimmers.All).Select(animal => KeyValuePair.Create($"life/{animal.Key}", animal.Value)),
        .. SmallAdvisors.All,
        new("life/mascot", new Movement(Mascot.Frames, Mascot.Waving)),
        new("rail/savannaMeadow", Fences.Savanna.InFront(6)),
        new("rail/savannaPlain", Fences.Savanna.InFront(8)),
        new("rail/jungleGlade", Fences.Jungle.InFront(6)),
        new("rail/jungleValley", Fences.Jungle.InFront(8)),
        new("rail/forestClearing", Fences.Forest.InFront(6)),
        new("rail/forestHollow", Fences.Forest.InFront(8)),
        new("rail/mountainLedge", Fences.Mountains.InFront(6)),
        new("rail/arcticFloe", Fences.Arctic.InFront(6)),
        new("rail/seaCove", Fences.Sea.InFront(6)),
    ]);

    /// <summary>Every model, and once more as it looks where snow lies.</summary>
    public static IReadOnlyDictionary<string, Action<Model>> Models { get; } = Bare
        .Concat(Bare.Where(static model => IsSnowy(model.Key)).Select(static model => new KeyValuePair<string, Action<Model>>($"{model.Key}/snow", built =>
        {
            // The twin runs the same action as the bare model and calls Snow() after it, when the
            // whole model is there, so a change to a building reaches its snowy look by itself.
            // Nothing is built while the table is filled; that waits until somebody calls the
            // action. ToDictionary throws on a key that occurs twice, so no key in Bare may be the
            // name of another one's twin, such as "building/oakBench/snow" beside
            // "building/oakBench".
            model.Value(built);
            built.Snow();
        })))
        .ToDictionary();

    /// <summary>Faces for cards and conversations, by the names of their sprites.</summary>
    public static IReadOnlyDictionary<string, Portrait> Portraits { get; } =
        ((IEnumerable<Portrait>)[.. AnimalPortrait.All, .. AdvisorPortrait.All]).ToDictionary(static portrait => portrait.Name);

    /// <summary>
    /// Whether an island ever shows it mirrored: players turn what they build, half of the trees are turned to look different, and
    /// whoever walks, flies or swims comes from both sides.
    /// </summary>
    public static bool IsMirrored(string name) =>
        Array.Exists(Mirrored, kind => name.StartsWith(kind, StringComparison.Ordinal))
        && !IsAmong(NeverMirrored, name) && !IsAmong(SameFromBothSides, name);

    /// <summary>
    /// Two ways lead to snow, because &amp;&amp; binds more tightly than ||: a building that
    /// neither list holds back, or one of the few things in FitsEverywhere. So
    /// "building/clockmaker" gets a twin, "building/entrance/roses" does not, since its model is in
    /// NeverSnowy, and "yard/2x2" does not, since it is no building. HabitatGrounds and
    /// FitsEverywhere are compared by the whole name, without looks: a
    /// "habitatObject/flatStone/mossy" would need its own entry.
    /// </summary>
    private static bool IsSnowy(string name) =>
        name.StartsWith("building/", StringComparison.Ordinal) && !HabitatGrounds.Contains(name)
            && !IsAmong(NeverSnowy, name)
        || Array.Exists(FitsEverywhere, thing => name == thing);

    /// <summary>With all its looks.</summary>
    private static bool IsAmong(string[] models, string name) =>
        Array.Exists(models, model => name == model || name.StartsWith($"{model}/", StringComparison.Ordinal));

    /// <summary>
    /// Makes two movements out of one builder: "toward" as it was built, and "away" with the whole
    /// figure turned by 180 degrees inside At. The phase goes through unchanged, so both show the
    /// same pose at the same moment, and frames and footing are shared too. "life/gull" becomes
    /// "life/gull/toward" and "life/gull/away"; IsMirrored is true for both, as it is for walkers.
    /// Movements is filled by a constructor that throws on a repeated key, so the name given here
    /// has to be unique there. Birds pass Footing.Air, while walkers take the default.
    /// </summary>
    private static IEnumerable<KeyValuePair<string, Movement>> FromBothSides(string name, int frames, Action<Model, float> build, Footing footing = Footing.Land) =>
    [
        new($"{name}/toward", new Movement(frames, build, footing)),
        new($"{name}/away", new Movement(frames, (model, phase) => model.At(0f, 0f, 0f, figure => build(figure, phase), turn: 180f), footing)),
    ];
}
