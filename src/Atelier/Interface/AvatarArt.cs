/*
 * Draws the faces that players can choose, as sprites of 100 by 100. All walks through Faces and
 * hands a FacePen on the sprite's canvas to the method of each animal, which chains its calls on
 * that pen. Later calls cover earlier ones, so ears and manes come first, then the head, then
 * muzzle, eyes and mouth. Parts, Spots, Shapes and Lines draw a mirrored pair about x = 50, where
 * the first two take the distance from that middle; Part, Spot, Shape and Line draw once, where
 * they are told.
 */
namespace Atelier.Interface;

/// <summary>Faces that players choose for themselves.</summary>
internal static class AvatarArt
{
    /// <summary>
    /// The place in this list becomes the number in the sprite's name: Panda is avatar/00, Tiger
    /// avatar/08, Hedgehog avatar/31. Add new faces at the end, since one put in between gives all
    /// that follow another name.
    /// </summary>
    private static readonly Action<FacePen>[] Faces =
    [
        Panda, Lion, Elephant, Frog, Penguin, Fox, Koala, Rabbit,
        Tiger, BrownBear, PolarBear, RedPanda, Monkey, Giraffe, Zebra, Hippo,
        Rhino, Wolf, Lynx, Raccoon, Otter, Seal, Owl, Parrot,
        Toucan, Flamingo, Turtle, Crocodile, Sloth, Pig, Deer, Hedgehog,
    ];

    /// <summary>
    /// Nothing is made until somebody walks through the result, and each walk makes the sprites
    /// anew. The bleed leaves room for what reaches past the square, such as the ear tufts of the
    /// Lynx.
    /// </summary>
    public static IEnumerable<Sprite> All() =>
        Faces.Select(static (face, number) => VectorArt.Sprite($"avatar/{number:00}", 100f, 100f, canvas => face(new FacePen(canvas)), bleed: Insets.All(3f)));

    /// <summary>
    /// The ears reach down to y = 39 and the face begins at 17, so it hides their lower halves. The
    /// dark spots must come before the eyes that lie on them.
    /// </summary>
    private static void Panda(FacePen face) => face
        .Parts(29f, 25f, 14f, 14f, "#4E4450", "#2E2630").Part(50f, 53f, 40f, 36f, "#FFFFFF", "#E9E2EA")
        .Spots(16f, 53f, 10f, 13f, "#3E3440", 25f).Eyes(15f, 52f, 4.6f).Nose(65f).Smile(73f);

    private static void Lion(FacePen face)
    {
        // Twelve tufts, 30 degrees apart, on an oval of 36 by 34: the first lies at (86, 51), the
        // fourth at (50, 85).
        for (var i = 0; i < 12; i++) face.Part(50f + 36f * MathF.Cos(i * MathF.PI / 6f), 51f + 34f * MathF.Sin(i * MathF.PI / 6f), 12f, 12f, "#D9772A", "#B85716");
        // Covers the inner halves of the tufts. At the side they reach x = 98 and this spot 87, so
        // 11 units of mane stick out.
        face.Spot(50f, 51f, 37f, 35f, "#C9661E").Parts(23f, 27f, 9f, 9f, "#FFC65A", "#F0A030").Part(50f, 54f, 31f, 29f, "#FFDD7E", "#FFB941")
            .Spot(50f, 68f, 15f, 10f, "#FFF4D8").Eyes(13f, 52f).Nose(64f, color: "#7A3A20").Smile(72f);
    }

    /// <summary>
    /// The trunk closes with a straight edge at y = 52. The last spot covers that edge from 46 to
    /// 55, so that the trunk grows out of the face; it must stay last.
    /// </summary>
    private static void Elephant(FacePen face) => face
        .Parts(33f, 46f, 17f, 24f, "#A9C4DC", "#7E9DBB").Spots(33f, 47f, 10f, 16f, "#F7B7C0").Part(50f, 45f, 31f, 32f, "#C3DAEE", "#93B2CF")
        .Eyes(15f, 42f).Shape("M41 52C39 70 42 90 56 92C64 92 66 84 60 82C55 82 58 66 59 52Z", "#B9D2E8", "#93B2CF", 4.5f)
        .Line("M44 66H56M45 75H55", 2.4f, "#6F8FAD").Spot(50f, 50.5f, 8.6f, 4.4f, "#AFCBE2");

    /// <summary>
    /// The eyes sit high on their bumps, so their own blush is off and half-clear spots at y = 54
    /// take its place on the cheeks.
    /// </summary>
    private static void Frog(FacePen face) => face
        .Parts(23f, 24f, 14f, 14f, "#8ADB5A", "#5DB838").Part(50f, 56f, 42f, 32f, "#9BE866", "#55B234").Spots(23f, 24f, 9f, 9f, "#FFFFFF")
        .Eyes(22f, 25f, 5f, blushes: false).Spots(30f, 54f, 6f, 4f, "#66FF7A6B").Line("M22 60Q50 84 78 60", 4f).Line("M46 48V49M54 48V49");

    /// <summary>
    /// The two white spots are 17 wide but only 14 from the middle, so they overlap and leave a
    /// dark point on the forehead. Being of one plain colour, they join the chin without a seam.
    /// </summary>
    private static void Penguin(FacePen face) => face
        .Part(50f, 52f, 38f, 40f, "#56739C", "#2D4468").Spots(14f, 52f, 17f, 20f, "#FFFFFF").Spot(50f, 68f, 26f, 19f, "#FFFFFF")
        .Eyes(14f, 50f).Shape("M39 60Q50 54 61 60Q50 74 39 60Z", "#FFC23A", "#F08A18", 3.5f);

    /// <summary>
    /// The white mask repeats the lower curve of the head, from 92 58 by way of 50 90 to 8 58.
    /// Change both paths together, or orange shows below the white or white hangs over the edge.
    /// </summary>
    public static void Fox(FacePen face) => face
        .Shapes("M14 8L42 28L18 52Z", "#F58A3A", "#E06A1E").Shapes("M20 18L34 29L22 40Z", FacePen.Edge, FacePen.Edge, 0f)
        .Shape("M50 22C74 22 90 40 92 58C78 62 66 88 50 90C34 88 22 62 8 58C10 40 26 22 50 22Z", "#FF9F4A", "#F07A24")
        .Shape("M8 58C26 54 42 60 50 74C58 60 74 54 92 58C78 62 66 88 50 90C34 88 22 62 8 58Z", "#FFFFFF", "#FBE9DA", 0f).Eyes(17f, 52f).Nose(81f, 6.5f, 5f);

    /// <summary>
    /// The ears span nearly the whole square, from x = 2 to 98. The tall nose ends at y = 72, and
    /// the mouth starts below it at 79.
    /// </summary>
    private static void Koala(FacePen face) => face
        .Parts(31f, 33f, 17f, 17f, "#B7BDCB", "#949BAD").Spots(31f, 35f, 10f, 10f, "#F3D3DA")
        .Part(50f, 54f, 35f, 34f, "#CDD2DE", "#A2A9BA").Spot(50f, 78f, 15f, 8f, "#E6E9F0").Eyes(17f, 50f).Nose(60f, 8.5f, 12f).Line("M43 79Q50 83 57 79");

    /// <summary>
    /// The face sits lower than the others to make room for the ears: they run from y = 3 to 41,
    /// and the face covers them from 32 on.
    /// </summary>
    private static void Rabbit(FacePen face) => face
        .Parts(16f, 22f, 9f, 19f, "#FFFFFF", "#F2DCE4").Spots(16f, 24f, 4.5f, 13f, "#FFB3C4").Part(50f, 62f, 36f, 30f, "#FFFFFF", "#F2E2E8")
        .Eyes(15f, 59f).Nose(69f, 5f, 3.6f, "#FF8FA6").Smile(77f, 7f);

    /// <summary>
    /// Lines mirrors the stripes of the cheeks. Those on the forehead are one Line, with 40 and 60
    /// written out, because the middle one is its own mirror image.
    /// </summary>
    private static void Tiger(FacePen face) => face
        .Parts(27f, 24f, 12f, 12f, "#FFB04A", "#F08A24").Spots(27f, 26f, 6f, 6f, "#FFE3D0").Part(50f, 54f, 39f, 35f, "#FFC062", "#F58F28")
        .Line("M50 20V34M40 21L43 33M60 21L57 33", 5f).Lines("M12 48L25 51M11 59L24 59M15 70L27 66", 5f)
        .Spots(9f, 69f, 13f, 11f, "#FFFFFF").Eyes(16f, 51f).Nose(64f, color: "#E8708A").Smile(72f);

    /// <summary>
    /// The muzzle runs from y = 54 to 82 and so holds both the nose at 61 and the mouth at 71; move
    /// the three together.
    /// </summary>
    private static void BrownBear(FacePen face) => face
        .Parts(28f, 24f, 13f, 13f, "#B87A48", "#8F5A30").Spots(28f, 26f, 7f, 7f, "#E8B98A").Part(50f, 54f, 39f, 35f, "#C98A55", "#9A6236")
        .Spot(50f, 68f, 18f, 14f, "#F2D2A8").Eyes(16f, 50f).Nose(61f, 7.5f, 5.5f).Smile(71f);

    /// <summary>
    /// White lies on white here: the muzzle shows only because the face grows darker towards its
    /// lower end.
    /// </summary>
    private static void PolarBear(FacePen face) => face
        .Parts(27f, 25f, 11f, 11f, "#FFFFFF", "#D8E4EE").Spots(27f, 27f, 5.5f, 5.5f, "#BFD0DF").Part(50f, 55f, 38f, 34f, "#FFFFFF", "#DCE8F2")
        .Spot(50f, 68f, 17f, 12f, "#F4F9FD").Eyes(15f, 51f, 4.8f).Nose(62f, 7.5f, 5.5f).Smile(71f);

    /// <summary>
    /// The white outer ears need their dark insides on top, and the head after both to cover their
    /// roots. The pale cheeks and brows come before the eyes.
    /// </summary>
    public static void RedPanda(FacePen face) => face
        .Shapes("M10 14C22 8 36 16 38 26L18 44C10 36 8 24 10 14Z", "#FFFFFF", "#F2DCC8").Shapes("M17 20C24 18 31 22 32 28L21 37C17 31 16 26 17 20Z", "#A8452A", "#8A3420", 0f)
        .Part(50f, 55f, 39f, 33f, "#E8703A", "#B84A24").Spots(27f, 60f, 11f, 13f, "#FFF3E4", 20f).Spots(17f, 42f, 7f, 4f, "#FFF3E4", -15f)
        .Spot(50f, 70f, 15f, 11f, "#FFF3E4").Eyes(16f, 53f).Nose(64f).Smile(72f);

    /// <summary>
    /// Two spots around the eyes and one around the mouth overlap and make up a single mask. They
    /// must keep the same plain colour, or the seams show.
    /// </summary>
    private static void Monkey(FacePen face) => face
        .Parts(38f, 50f, 12f, 14f, "#F2C79A", "#DDA673").Part(50f, 50f, 36f, 37f, "#9A6A45", "#6F4729")
        .Spots(13f, 46f, 17f, 17f, "#F8D6AE").Spot(50f, 66f, 25f, 18f, "#F8D6AE").Eyes(13f, 47f).Line("M47 60V61M53 60V61").Line("M36 69Q50 82 64 69", 3.6f);

    /// <summary>
    /// The knobs lie 13 from the middle, at x = 37 and 63, right on top of the horns. The horns go
    /// down to y = 28 and the head starts at 22, which hides their feet.
    /// </summary>
    private static void Giraffe(FacePen face) => face
        .Line("M37 28V12M63 28V12", 6f).Parts(13f, 10f, 5f, 5f, "#9A5E30", "#6F3F1C").Shapes("M26 34C12 26 4 32 4 40C12 48 22 46 28 42Z", "#FFD98A", "#F0B450")
        .Shape("M50 22C72 22 78 36 74 52C72 62 74 72 72 80C68 92 32 92 28 80C26 72 28 62 26 52C22 36 28 22 50 22Z", "#FFE29A", "#F5BE58")
        .Spots(16f, 32f, 6f, 4.6f, "#C9803A", 20f).Spot(50f, 30f, 5f, 4f, "#C9803A").Spot(50f, 78f, 22f, 12f, "#FFF0CC")
        .Eyes(16f, 48f, blushes: false).Line("M43 73V74M57 73V74", 4f).Line("M40 81Q50 87 60 81");

    /// <summary>
    /// The mane goes behind the head. Nostrils and mouth are darker than the dark muzzle and must
    /// follow it, or it would cover them.
    /// </summary>
    private static void Zebra(FacePen face) => face
        .Shapes("M22 34L14 8C26 8 36 16 38 28Z", "#FFFFFF", "#E4E0E8").Shape("M40 26C38 12 44 4 50 4C56 4 62 12 60 26Z", "#4E4450", "#2E2630")
        .Shape("M50 20C72 20 78 36 74 52C72 62 73 74 71 80C67 92 33 92 29 80C27 74 28 62 26 52C22 36 28 20 50 20Z", "#FFFFFF", "#E9E4EC")
        .Lines("M27 34L40 38M26 61L36 59M28 70L37 66", 5f, "#3E3440").Line("M50 24V40M42 25L44 34M58 25L56 34", 4.6f, "#3E3440")
        .Spot(50f, 79f, 21f, 11.5f, "#5A505E").Eyes(16f, 49f, blushes: false).Line("M43 75V76M57 75V76", 4f, "#2A1710").Line("M41 83Q50 88 59 83", 3f, "#2A1710");

    /// <summary>
    /// The muzzle is wider than the head, 42 against 32, and lies over it from y = 44 down, so the
    /// eyes stay above at 34. The teeth come last to cover the line of the mouth; they are written
    /// one by one because they differ a little.
    /// </summary>
    private static void Hippo(FacePen face) => face
        .Parts(25f, 17f, 9f, 9f, "#B79ACB", "#9478AC").Spots(25f, 19f, 4.5f, 4.5f, "#F5B8CC").Part(50f, 40f, 32f, 28f, "#CDB2DE", "#A78BC0")
        .Part(50f, 68f, 42f, 24f, "#DCC6EA", "#B498CC").Eyes(15f, 34f, blushes: false).Spots(15f, 60f, 4f, 5.4f, "#6F5488").Line("M24 74Q50 90 76 74", 3.8f)
        .Shape("M37 79H45V86C42 88 39 88 37 85Z", "#FFFFFF", "#F2ECF6", 3f).Shape("M55 79H63V85C61 88 58 88 55 86Z", "#FFFFFF", "#F2ECF6", 3f);

    /// <summary>
    /// The horn rises to y = 36, between the eyes at x = 32 and 68. It is at most 22 wide, so it
    /// keeps clear of them.
    /// </summary>
    private static void Rhino(FacePen face) => face
        .Shapes("M24 36L10 12C24 8 38 18 38 30Z", "#B9BEC9", "#8E95A4")
        .Shape("M50 20C74 20 80 38 76 54C74 64 76 74 72 82C66 93 34 93 28 82C24 74 26 64 24 54C20 38 26 20 50 20Z", "#CDD2DC", "#979EAE")
        .Eyes(18f, 48f, blushes: false).Shape("M39 68C41 54 46 42 52 36C58 46 61 58 61 68C54 73 46 73 39 68Z", "#FFF9EC", "#DDCBAE", 4.5f)
        .Line("M38 79V80M62 79V80", 4.5f).Line("M42 86Q50 90 58 86");

    /// <summary>
    /// The head is one path with both halves written out: a point at x has its fellow at 100 - x,
    /// as 89 52 and 11 52. The white mask ends at y = 89 and the head at 92, which leaves a grey
    /// rim at the chin.
    /// </summary>
    private static void Wolf(FacePen face) => face
        .Shapes("M15 6L42 27L18 50Z", "#8C99AC", "#66748A").Shapes("M21 17L34 28L23 38Z", "#E4C4C8", "#D0A8AE", 0f)
        .Shape("M50 21C72 21 86 35 89 52C90 59 94 64 97 67C92 71 86 72 82 72C83 77 82 81 80 84C73 83 68 82 64 85C59 90 55 92 50 92C45 92 41 90 36 85C32 82 27 83 20 84C18 81 17 77 18 72C14 72 8 71 3 67C6 64 10 59 11 52C14 35 28 21 50 21Z", "#A9B6C8", "#74839A")
        .Shape("M50 62C44 48 28 46 20 58C23 67 30 70 36 70C40 82 44 89 50 89C56 89 60 82 64 70C70 70 77 67 80 58C72 46 56 48 50 62Z", "#FFFFFF", "#E8EDF4", 0f)
        .Spot(50f, 34f, 4f, 9f, "#74839A").Eyes(17f, 53f, blushes: false).Nose(75f, 7f, 5f).Line("M42 81Q50 86 58 81", 2.8f);

    /// <summary>
    /// The ear tufts go up to y = -1, and half their width of 3.6 takes them to about -2.8, just
    /// inside the bleed of 3 that All gives. Longer ones would be cut off.
    /// </summary>
    private static void Lynx(FacePen face) => face
        .Shapes("M18 6L43 26L17 46Z", "#D9A873", "#B98350").Lines("M18 7C14 5 12 2 12 -1M18 8C18 4 20 2 22 1", 3.6f).Shapes("M22 17L34 27L23 36Z", "#FFE8D2", "#F2D0B0", 0f)
        .Shape("M50 22C71 22 84 35 86 51C89 56 94 60 98 62C94 67 89 69 86 69C88 74 88 79 87 83C81 83 74 83 70 85C64 89 58 91 50 91C42 91 36 89 30 85C26 83 19 83 13 83C12 79 12 74 14 69C11 69 6 67 2 62C6 60 11 56 14 51C16 35 29 22 50 22Z", "#EBC091", "#C9945C")
        .Spots(9f, 71f, 13f, 11f, "#FFF8EE").Spots(16f, 33f, 3f, 4f, "#8F5A30").Spot(50f, 30f, 3f, 4f, "#8F5A30").Lines("M18 58L28 60M20 68L29 67", 3.6f, "#8F5A30")
        .Eyes(16f, 52f).Nose(65f, color: "#C9606E").Smile(73f);

    /// <summary>
    /// Dark eyes would be lost on the dark mask, so small white glints are set on them; they must
    /// come after Eyes.
    /// </summary>
    private static void Raccoon(FacePen face) => face
        .Shapes("M14 12C26 10 38 18 40 28L20 44C14 34 12 22 14 12Z", "#9AA0AE", "#737A8A").Spots(27f, 26f, 6f, 6f, "#E4E6EC")
        .Shape("M50 20C74 20 84 38 92 58C80 66 70 88 50 90C30 88 20 66 8 58C16 38 26 20 50 20Z", "#B4BAC8", "#868D9E")
        .Shape("M50 46C38 38 22 46 12 58C24 68 42 68 50 58C58 68 76 68 88 58C78 46 62 38 50 46Z", "#4E4450", "#3A323E", 0f)
        .Spots(18f, 41f, 12f, 4.5f, "#FFFFFF", -14f).Spot(50f, 75f, 15f, 11f, "#FFFFFF")
        .Eyes(17f, 55f, blushes: false).Spots(16f, 53f, 1.6f, 1.6f, "#FFFFFF").Nose(70f).Smile(78f, 7f);

    /// <summary>
    /// At y = 73 the head reaches only to about x = 17.5, so the lower whiskers, which end at 13,
    /// stick out past it.
    /// </summary>
    private static void Otter(FacePen face) => face
        .Parts(35f, 36f, 9f, 9f, "#9A6844", "#7A4E30").Part(50f, 52f, 40f, 36f, "#B07E58", "#85583A").Spot(50f, 68f, 29f, 19f, "#F5DFC2")
        .Eyes(17f, 47f).Nose(59f, 8f, 6f).Smile(69f).Lines("M28 66L12 63M28 71L13 73", 2f, "#6F4729");

    /// <summary>
    /// The single spot at (58, 22) has no fellow on the other side, which is why it is a Spot among
    /// pairs.
    /// </summary>
    private static void Seal(FacePen face) => face
        .Part(50f, 52f, 42f, 38f, "#D4DEEA", "#9DB0C6").Spots(24f, 26f, 4f, 3f, "#7F93AB").Spot(58f, 22f, 3.4f, 2.6f, "#7F93AB").Spots(10f, 68f, 14f, 11f, "#F6FAFE")
        .Eyes(19f, 48f, 6.8f).Nose(60f, 6.5f, 4.6f).Smile(69f).Lines("M32 66L16 62M32 71L16 73", 2f, "#6F849C");

    /// <summary>
    /// The rings around the eyes are 18 wide but 16 from the middle, so they cross there, down to
    /// about y = 56. That is where the beak starts.
    /// </summary>
    private static void Owl(FacePen face) => face
        .Shapes("M14 8C24 14 36 18 44 20L18 40C12 30 12 18 14 8Z", "#A8744A", "#7F5230").Part(50f, 54f, 39f, 37f, "#B98558", "#855836")
        .Parts(16f, 48f, 18f, 18f, "#FFF8E8", "#F2DDBB").Eyes(15f, 48f, 8f, blushes: false).Shape("M50 56L58 64L50 76L42 64Z", "#FFC23A", "#F08A18", 4f)
        .Line("M34 80Q37 84 40 80M46 84Q50 88 54 84M60 80Q63 84 66 80", 2.8f, "#F2DDBB");

    /// <summary>
    /// The thin lines lie on the white cheeks and must follow them. The nostrils are pale, as they
    /// lie on the dark beak.
    /// </summary>
    private static void Parrot(FacePen face) => face
        .Shape("M44 20C40 8 50 2 54 6C60 2 66 8 58 20Z", "#FFD23F", "#F5A11E").Part(50f, 53f, 37f, 38f, "#FF7A6B", "#D9362E").Spots(18f, 48f, 13f, 15f, "#FFFFFF")
        .Lines("M22 50H32M23 55H32", 2f, "#E2A09A").Eyes(16f, 46f, blushes: false)
        .Shape("M37 56C42 48 58 48 63 56C66 70 58 82 50 86C46 78 34 72 37 56Z", "#5A5560", "#2E2A34", 4.5f)
        .Line("M45 56V57M55 56V57", 3f, "#D8D4DE");

    /// <summary>
    /// The beak is built in layers: the whole of it, then its dark tip without an edge, then a
    /// ridge that stops at y = 78, before the tip begins at 82.
    /// </summary>
    private static void Toucan(FacePen face) => face
        .Part(50f, 48f, 38f, 40f, "#4E4A5A", "#26232E").Spot(50f, 60f, 29f, 25f, "#FFF3C8").Parts(17f, 40f, 10f, 10f, "#8FE0FF", "#3AA4EE").Eyes(17f, 40f, 4.8f, blushes: false)
        .Shape("M32 54C38 44 62 44 68 54C72 74 60 94 50 95C40 94 28 74 32 54Z", "#FFC23A", "#F5761E", 4.5f)
        .Shape("M41 82C44 90 47 94 50 94C53 94 56 90 59 82Z", "#3A323E", "#26232E", 0f)
        .Line("M50 50V78", 2.4f, "#D95A14");

    /// <summary>
    /// The crest has control points above the square, at -2 and -1, but its curve only comes up to
    /// about 0.5. The dark tip ends at 50 91, the same point as the beak; move them together.
    /// </summary>
    private static void Flamingo(FacePen face) => face
        .Shape("M43 18C34 12 38 2 47 6C48 -2 58 -1 57 7C64 6 66 14 58 19Z", "#FF8FB4", "#EE5E90").Shapes("M18 60C8 62 3 72 6 82C14 82 20 80 24 76Z", "#FF9DBE", "#EE6A98")
        .Part(50f, 52f, 37f, 38f, "#FFBED3", "#F27FA6").Spots(16f, 45f, 13f, 14f, "#FFE3EC").Eyes(16f, 45f, 5.6f)
        .Shape("M35 55C39 46 61 46 65 55C68 68 61 84 50 91C39 84 32 68 35 55Z", "#FFF7EC", "#FFDDC4", 4.5f)
        .Shape("M37 70H63C60 80 55 87 50 91C45 87 40 80 37 70Z", "#4E4450", "#2E2630", 0f)
        .Line("M45 58V59M55 58V59", 3f, "#D9A08A");

    /// <summary>
    /// The big oval is the shell. Its seams run inwards under the head, which is drawn later and
    /// hides their inner ends.
    /// </summary>
    private static void Turtle(FacePen face) => face
        .Part(50f, 53f, 46f, 40f, "#CF9A5E", "#8A5A34").Lines("M50 13V24M30 17L36 28M13 32L26 39M4 52H18M12 74L26 67", 3.6f, "#7A4C28")
        .Part(50f, 55f, 33f, 34f, "#C4EA86", "#74AE44").Spot(50f, 29f, 6.5f, 4.4f, "#5F9636").Spots(14f, 33f, 5f, 3.8f, "#5F9636")
        .Eyes(16f, 51f).Line("M46 62V63M54 62V63").Line("M34 70Q50 82 66 70", 3.6f);

    /// <summary>
    /// The first tooth starts at 27 75, a point on the curve of the mouth, so a change to that
    /// curve must move the teeth too. They come last to hang over the line.
    /// </summary>
    private static void Crocodile(FacePen face) => face
        .Parts(21f, 20f, 13f, 13f, "#7CC260", "#4F9640")
        .Shape("M50 22C76 22 80 40 78 52C82 64 84 78 72 88C60 94 40 94 28 88C16 78 18 64 22 52C20 40 24 22 50 22Z", "#8FD070", "#4F9A44")
        .Spots(21f, 20f, 8f, 8f, "#FFF6C0").Eyes(20f, 21f, 4.6f, blushes: false).Spots(24f, 47f, 6f, 4f, "#66FF7A6B").Line("M43 56V57M57 56V57", 4.5f)
        .Line("M21 72Q50 88 79 72", 3.6f).Shapes("M27 75L34 78L29 85Z", "#FFFFFF", "#F2F6E8", 2.6f).Shapes("M39 79.6L46 80.4L42 88Z", "#FFFFFF", "#F2F6E8", 2.6f);

    /// <summary>
    /// The tuft ends at y = 18 and the head starts at 13, so its open foot stays hidden. The dark
    /// patches lie on the pale face and below the eyes.
    /// </summary>
    private static void Sloth(FacePen face) => face
        .Shape("M36 18C33 7 42 4 46 10C48 2 57 3 57 10C62 5 69 10 64 19Z", "#B39A80", "#9A8066").Part(50f, 51f, 41f, 38f, "#BFA68B", "#8A7058")
        .Part(50f, 56f, 31f, 27f, "#FBEED8", "#E8CFA8").Spots(18f, 53f, 13f, 6.5f, "#8A6244", 24f).Eyes(15f, 51f, 4.6f).Nose(62f, 7f, 5f).Line("M37 70Q50 80 63 70", 3.4f);

    /// <summary>
    /// The snout stands in for Nose, with its nostrils drawn after it. It ends at y = 74, so the
    /// mouth stays clear at 79.
    /// </summary>
    private static void Pig(FacePen face) => face
        .Shapes("M14 14C28 12 40 20 40 28L22 42C14 34 12 22 14 14Z", "#FFB4C4", "#F08FA6").Shapes("M19 19C26 18 33 22 34 26L23 35C19 30 18 24 19 19Z", "#F08AA4", "#E8708E", 0f)
        .Part(50f, 54f, 39f, 35f, "#FFD0DA", "#F7A4B8").Eyes(18f, 47f).Part(50f, 63f, 15f, 11f, "#FFB0C2", "#F08AA4")
        .Spots(5f, 63f, 2.8f, 4.2f, "#9A4A60").Line("M40 79Q50 87 60 79");

    /// <summary>
    /// The antlers are the same path twice, 7 wide and then 3 wide in a pale colour, which leaves a
    /// rim of 2 on both sides. The two paths must stay alike.
    /// </summary>
    private static void Deer(FacePen face) => face
        .Lines("M38 24C34 14 26 14 22 4M31 13L36 3M25 10L14 10", 7f).Lines("M38 24C34 14 26 14 22 4M31 13L36 3M25 10L14 10", 3f, "#E5C08A")
        .Shapes("M30 38C16 28 6 32 4 40C12 52 24 52 32 46Z", "#D9A06A", "#B87A45")
        .Shape("M50 22C72 22 78 38 74 54C70 66 66 90 50 91C34 90 30 66 26 54C22 38 28 22 50 22Z", "#E5B07A", "#BF8350")
        .Shape("M50 58C60 60 64 68 62 78C60 86 56 89 50 89C44 89 40 86 38 78C36 68 40 60 50 58Z", "#FFF3E0", "#F8DFC0", 0f)
        .Spots(9f, 32f, 2.6f, 2.6f, "#FFF3E0").Spot(50f, 38f, 2.6f, 2.6f, "#FFF3E0").Eyes(15f, 51f, blushes: false).Nose(70f, 7f, 5f).Smile(79f, 6f);

    private static void Hedgehog(FacePen face)
    {
        // The spines lie behind everything else. The pale strokes are written out for both sides,
        // since they aren't exact mirror images.
        face.Shape(Ink.Star(50f, 50f, 47f, 0.84f, 17), "#9A7050", "#6F4A30").Line("M26 24L30 31M40 15L42 23M60 15L58 23M74 24L70 31M15 44L23 46M85 44L77 46", 3.4f, "#C9A07A");
        // This face spans y = 33 to 87 and x = 20 to 80, and so leaves a ring of spines to be seen
        // around it.
        face.Parts(22f, 38f, 7f, 7f, "#F5D2A8", "#E0B080").Part(50f, 60f, 30f, 27f, "#FFE9CC", "#F2CC9E").Eyes(13f, 56f).Nose(67f, 6.5f, 5f).Smile(76f, 7f);
    }
}
