/*
 * Composes small scenes on a patch of ground that is seen from a corner, along the diagonal
 * between the x and z axes. The scenes call Patch for the ground and then Put for each thing, or
 * leave both to Fair and Delivery, which hold the layouts that several scenes share. Positions are
 * given as the viewer sees them, left to right and near to far, and Place alone converts them to x
 * and z. A thing is built around its own origin, in its own units, and scaled when it is put down.
 * Patch and Put are also open to other scenes that want the same ground and view.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What events are about, each on its own patch of ground: their buttons and banners show these.</summary>
internal static class EventScenes
{
    /// <summary>
    /// Height of the patch; Put relies on it, so both must use the same value.
    /// </summary>
    private const float Ground = 0.12f;
    private const int Meadow = 0x8ED04A;
    private const int Soil = 0xB98253;

    public static void CheapLand(Model model)
    {
        Patch(model, Meadow);
        // The ground reaches from about -1.7 to 1.7 from left to right, and to almost 1 towards
        // the viewer in the middle but only about 0.7 at the sides. Things have to stay within
        // that.
        Put(model, 0f, 0f, Yards.ForSale, 1.15f);
        Put(model, -0.95f, 0.1f, Coins, 1.2f);
        Put(model, 0.95f, -0.1f, Plants.Oak, 0.75f);
        Put(model, -1.35f, -0.35f, Plants.Maple, 0.6f);
    }

    public static void QuickLand(Model model)
    {
        Patch(model, Meadow);
        Put(model, -0.55f, 0.1f, static heap => Heap(heap, 0.42f), 1f);
        Put(model, 0.35f, 0.15f, static badger => Mascot.Waving(badger, 0.2f), 1.5f);
        Put(model, 1.15f, 0.1f, static badger => Mascot.Waving(badger, 0.7f), 1.3f);
        Put(model, -0.55f, 0.35f, Shovel, 1.25f);
        Put(model, -1.35f, -0.2f, Plants.Pine, 0.62f);
    }

    public static void EasyLand(Model model)
    {
        Patch(model, Soil);
        // The blade goes below its own origin, so at this size it stands about 0.13 deep in the
        // soil.
        Put(model, 0f, 0.1f, Shovel, 1.9f);
        Put(model, -0.85f, 0.1f, static heap => Heap(heap, 0.34f), 1f);
        Put(model, 0.85f, 0f, Wilds.Wildflowers, 1f);
        Put(model, -1.35f, -0.2f, Plants.Grass, 1.1f);
    }

    public static void Vegetables(Model model) => Fair(model, Services.GreensGarden, Coral, 0.72f);

    public static void Meat(Model model) => Fair(model, Workshops.ProteinKitchen, Mustard, 0.62f);

    public static void Fish(Model model) => Fair(model, Workshops.TroutPond, Teal, 0.62f);

    public static void SoapOrders(Model model) => Delivery(model, static soap =>
    {
        // Delivery turns its goods by 45 degrees, so x here runs from left to right for the viewer
        // and z points towards them. Two bars lie side by side, and the third is laid across the
        // gap between them.
        foreach (var (x, y, color) in ((float, float, int)[])[(-0.13f, 0f, Pink), (0.13f, 0f, Sky), (0f, 0.14f, Mustard)])
            soap.Box(x, y, 0f, 0.22f, 0.13f, 0.16f, color, 0.05f).Shiny(0.7f);
        foreach (var (x, y, size) in ((float, float, float)[])[(0.28f, 0.30f, 0.09f), (-0.24f, 0.40f, 0.07f), (0.08f, 0.50f, 0.11f)])
            soap.Ball(x, y, 0f, size, 0xE3F6FF).Shiny(0.9f).Faint(0.5f);
    });

    public static void BroomOrders(Model model) => Delivery(model, static brooms =>
    {
        foreach (var (x, lean, color) in ((float, float, int)[])[(-0.16f, -0.10f, Coral), (0f, 0.02f, Teal), (0.16f, 0.12f, Mustard)])
        {
            // The handle starts at 0.16, inside the bristles that reach 0.20, and only its top
            // moves by the lean. For x -0.16 and lean -0.10 the top is at -0.26, while the
            // bristles shift slightly the other way, to -0.15.
            brooms.Rod(x, 0.16f, 0f, x + lean, 0.86f, 0f, 0.022f, 0.022f, Wood);
            brooms.Cone(x - lean * 0.1f, 0f, 0f, 0.10f, 0.035f, 0.20f, 0xF0C766, 0.02f).With(new Grain(60f, 0.1f));
            brooms.Cone(x, 0.16f, 0f, 0.045f, 0.035f, 0.05f, color, 0.01f);
        }
    });

    public static void WaterOrders(Model model) => Delivery(model, static water =>
    {
        water.At(-0.16f, 0f, 0f, static barrel => barrel.Barrel(Sky), scale: 1.9f);
        water.At(0.26f, 0f, 0.05f, static barrel => barrel.Barrel(), scale: 1.5f);
        // The water surface in the left barrel. Its height is in the units of the whole load, not
        // of the barrel, so it has to be changed together with the barrel's scale of 1.9.
        water.Ellipsoid(-0.16f, 0.43f, 0f, 0.17f, 0.02f, 0.17f, Water).Shiny(0.8f);
    });

    public static void VegetableOrders(Model model) => Delivery(model, static crates =>
    {
        crates.At(-0.22f, 0f, 0f, static crate => crate.Crate(0xF0803A), scale: 1.6f);
        crates.At(0.22f, 0f, 0f, static crate => crate.Crate(0x7CC344), scale: 1.6f);
        // Stacked over the seam between the lower two; the 0.30 depends on their scale of 1.6.
        crates.At(0f, 0.30f, 0f, static crate => crate.Crate(Coral), scale: 1.5f);
    });

    public static void GreaseOrders(Model model) => Delivery(model, static tins =>
    {
        foreach (var (x, color) in ((float, int)[])[(-0.24f, Mustard), (0.02f, Coral), (0.27f, Mustard)])
        {
            tins.Cone(x, 0f, 0f, 0.11f, 0.11f, 0.26f, color, 0.02f).Shiny(0.4f);
            // The nozzle begins at 0.26, which is the height of the tin.
            tins.Cone(x, 0.26f, 0f, 0.07f, 0.01f, 0.10f, Dark, 0.01f);
        }
    });

    public static void DrillOrders(Model model) => Delivery(model, static drills =>
    {
        foreach (var (x, color) in ((float, int)[])[(-0.20f, Coral), (0.20f, Teal)])
        {
            drills.Box(x, 0.22f, 0f, 0.16f, 0.20f, 0.20f, color, 0.05f).Shiny(0.4f);
            // Narrow at the bottom and wide at the top, so the drill stands on its tip. It ends at
            // 0.24, 0.02 inside the casing that begins at 0.22.
            drills.Cone(x, 0f, 0f, 0.01f, 0.06f, 0.24f, 0xC9D2DC, 0.01f).With(new Rings(0.04f)).Shiny();
            drills.Rod(x, 0.36f, 0f, x, 0.48f, 0f, 0.04f, 0.05f, Dark);
        }
    });

    public static void Tournament(Model model)
    {
        Patch(model, Meadow);
        // From left to right as seen. The second number is the height of the step and gives the
        // ranking: diamond stands highest at 0.42, then gold at 0.30, silver at 0.26 and bronze at
        // 0.12.
        foreach (var (along, height, metal, size) in ((float, float, int, float)[])
            [(-1.05f, 0.12f, Trophies.Bronze, 0.95f), (-0.38f, 0.26f, Trophies.Silver, 1.0f), (0.32f, 0.42f, Trophies.Diamond, 1.1f), (1.02f, 0.30f, Trophies.Gold, 1.05f)])
        {
            Put(model, along, 0.05f, step =>
            {
                // The same height is used for the step and for the place of the cup on it, so a
                // step can be made higher without moving its cup by hand.
                step.Cone(0f, 0f, 0f, 0.31f, 0.30f, height, White, 0.02f).With(new Segments(Coral, 10));
                step.At(0f, height, 0f, cup => Trophies.CupAlone(cup, metal), turn: 45f, scale: size);
            }, 1f);
        }

        // Turned by 45 degrees the bunting runs straight across the view, and its negative near
        // puts it behind the cups.
        Put(model, 0f, -0.75f, Decorations.Bunting, 1.7f, turn: 45f);
    }

    public static void SummerGifts(Model model)
    {
        Patch(model, Meadow);
        Put(model, 0f, 0f, Trophies.MidsummerWreath, 0.95f, turn: 45f);
        Put(model, -0.8f, 0.15f, static present => Gate.Present(present, 0.42f, Coral, White), 1f);
        Put(model, 0.75f, 0.2f, static present => Gate.Present(present, 0.36f, Teal, Mustard), 1f);
        Put(model, -1.35f, -0.1f, Decorations.PaperLantern, 0.85f);
        Put(model, 1.35f, -0.1f, Wilds.Wildflowers, 0.9f);
    }

    public static void WinterGifts(Model model)
    {
        Patch(model, Snow);
        Put(model, 0f, 0f, Plants.SnowyPine, 1.05f);
        Put(model, -0.75f, 0.2f, static present => Gate.Present(present, 0.44f, Purple, Mustard), 1f);
        Put(model, 0.35f, 0.4f, static present => Gate.Present(present, 0.34f, Coral, White), 1f);
        Put(model, 0.95f, 0.05f, Wilds.Snowman, 0.95f);
        Put(model, -1.4f, -0.1f, Plants.SnowyPine, 0.6f);
    }

    public static void CoinSale(Model model)
    {
        Patch(model, Meadow);
        Put(model, -0.55f, -0.1f, Coins, 2.3f);
        Put(model, 0.35f, -0.2f, Coins, 2.9f);
        Put(model, 1.05f, 0.1f, Coins, 1.8f);
        Put(model, 0f, 0.5f, static tag => tag.At(0f, 0f, 0f, flag => flag.Flag(0.8f, Coral)), 1f);
    }

    public static void GoldSale(Model model)
    {
        Patch(model, Meadow);
        foreach (var (along, near, size) in ((float, float, float)[])[(-0.75f, 0f, 0.32f), (0f, -0.15f, 0.46f), (0.8f, 0.05f, 0.36f), (0.35f, 0.5f, 0.22f), (-0.3f, 0.5f, 0.20f)])
        {
            // These angles are in radians, unlike the degrees of turn: 0.785 faces the gem to the
            // viewer and -0.5 tips it back. The last one makes the outer gems lean outwards, 0.15
            // for the one at -0.75 and -0.16 for the one at 0.8, while the gem at 0 has none.
            Put(model, along, near, place => place.At(new Vector3(0f, size * 0.1f, 0f), Quaternion.CreateFromYawPitchRoll(0.785f, -0.5f, along * -0.2f), gem =>
            {
                // Widens from a point to the full size; the second cone starts at the height and
                // width where this one ends and narrows to 0.6 of it. A gem of size 0.46 is 0.53
                // high below its widest edge and 0.17 above it.
                gem.Cone(0f, 0f, 0f, 0.02f, size, size * 1.15f, 0x3FA9F5, 0.01f).With(new Segments(0x6CCBFF, 8));
                gem.Cone(0f, size * 1.15f, 0f, size, size * 0.6f, size * 0.36f, 0x9BE3FF, 0.01f).With(new Segments(0xCDF3FF, 8));
            }), 1f);
        }

        Put(model, -1.35f, 0f, static tag => tag.At(0f, 0f, 0f, flag => flag.Flag(0.8f, Coral)), 1f);
    }

    public static void BundleSale(Model model)
    {
        Patch(model, Meadow);
        // Facing the viewer squarely would take a turn of 45, so these three show their corners,
        // each at another angle.
        Put(model, 0f, -0.15f, static present => Gate.Present(present, 0.85f, Purple, Mustard), 1f, turn: 25f);
        Put(model, -0.9f, 0.2f, static present => Gate.Present(present, 0.5f, Teal, White), 1f, turn: -15f);
        Put(model, 0.95f, 0.2f, static present => Gate.Present(present, 0.44f, Coral, White), 1f, turn: 10f);
        Put(model, 1.4f, -0.1f, static tag => tag.At(0f, 0f, 0f, flag => flag.Flag(0.8f, Mustard)), 1f);
    }

    public static void GateSale(Model model)
    {
        Patch(model, Meadow);
        Put(model, 0f, -0.1f, Gate.Entrance, 0.45f);
        foreach (var side in (int[])[-1, 1]) Put(model, side * 1.15f, 0.1f, Plants.FloweringBush, 0.75f);
    }

    /// <summary>Something that bears twice as much, with flags before it.</summary>
    private static void Fair(Model model, Action<Model> building, int bunting, float scale)
    {
        Patch(model, Meadow);
        // The buildings come in different sizes, so the caller picks the scale that fits one
        // between the flags at 1.25 to either side.
        Put(model, 0f, -0.15f, building, scale);
        foreach (var side in (int[])[-1, 1]) Put(model, side * 1.25f, 0.2f, pole => pole.At(0f, 0f, 0f, flag => flag.Flag(0.9f, bunting)), 1f);
        Put(model, -1.05f, 0.45f, static crate => crate.Crate(0xF0803A), 1.3f);
        Put(model, 1.0f, 0.45f, static crate => crate.Crate(0x7CC344), 1.2f);
    }

    /// <summary>The barn has its doors open, and what was ordered stands before them.</summary>
    private static void Delivery(Model model, Action<Model> goods)
    {
        Patch(model, Meadow);
        Put(model, -0.35f, -0.35f, Halls.SupplyBarn, 0.42f);
        // The goods stand to the right and nearer than the barn, so it does not hide them. They
        // are enlarged by 1.35 on top of any scale they set themselves: a barrel at 1.9 ends up at
        // 2.565.
        Put(model, 0.75f, 0.35f, goods, 1.35f, turn: 45f);
        Put(model, -1.35f, 0.15f, Plants.RoundBush, 0.7f);
    }

    public static void Patch(Model model, int color)
    {
        // Lets the three overlapping discs melt into one long patch. It has to go back to 0 below,
        // before anything is put on the ground, or those things would melt into it too.
        model.Blend = 0.15f;
        foreach (var (along, radius) in ((float, float)[])[(-1.0f, 0.72f), (0f, 0.98f), (1.0f, 0.74f)])
        {
            // The discs lie in a row across the view, so their centres go through the same
            // conversion as the things on them.
            var (x, z) = Place(along, 0f);
            model.Cone(x, 0f, z, radius, radius - 0.04f, Ground, color, 0.04f).With(new Grain(12f, 0.08f));
        }

        model.Blend = 0f;
    }

    /// <param name="along">From left to right, as it is seen.</param>
    /// <param name="near">Towards who looks.</param>
    public static void Put(Model model, float along, float near, Action<Model> thing, float scale, float turn = 0f)
    {
        var (x, z) = Place(along, near);
        // Sunk by 0.01 so that the thing meets the ground without a gap. Turn is not adjusted to
        // the view: at 0 a thing keeps to the x and z axes, and at 45 its front, the z side, faces
        // the viewer.
        model.At(x, Ground - 0.01f, z, thing, turn, scale);
    }

    /// <summary>
    /// A turn by 45 degrees, with 0.7071 as both sine and cosine, so distances stay as given. One
    /// step to the right is (0.71, -0.71) in x and z, and one step nearer is (0.71, 0.71).
    /// </summary>
    private static (float X, float Z) Place(float along, float near) => ((near + along) * 0.7071f, (near - along) * 0.7071f);

    private static void Coins(Model model)
    {
        // Piles of five and three. Coins are 0.045 thick and 0.05 apart, so a thin line parts
        // them, and the two colours alternate from the bottom up; the higher pile ends at 0.245.
        foreach (var (x, count) in ((float, int)[])[(-0.13f, 5), (0.13f, 3)])
            for (var i = 0; i < count; i++) model.Cone(x, i * 0.05f, 0f, 0.12f, 0.12f, 0.045f, i % 2 == 0 ? Trophies.Gold : Mustard, 0.012f).Shiny();
    }

    /// <summary>
    /// The centre lies at ground level, so only the upper half rises above it: a size of 0.42 makes
    /// a heap 0.26 high.
    /// </summary>
    private static void Heap(Model model, float size) => model.Ellipsoid(0f, 0f, 0f, size, size * 0.62f, size, Soil).With(new Lumps(14f, 0.03f));

    private static void Shovel(Model model)
    {
        model.Rod(0f, 0.10f, 0f, 0.10f, 0.62f, 0f, 0.022f, 0.022f, Wood);
        model.Rod(0.02f, 0.64f, 0f, 0.19f, 0.60f, 0f, 0.024f, 0.024f, Coral);
        // Reaches from 0.17 down to -0.07, so the tip is in the ground wherever the shovel is put.
        model.Ellipsoid(-0.012f, 0.05f, 0f, 0.085f, 0.12f, 0.025f, 0xC9D2DC).Shiny();
    }
}
