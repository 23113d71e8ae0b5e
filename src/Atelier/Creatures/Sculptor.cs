/*
 * Turns an Anatomy into shapes on a model and a Skeleton of joints, all within the constructor.
 * The torso comes first and fixes Middle, Neck and TailRoot; legs, head, muzzle, ears, tail and
 * arms are placed from those points, then the kind's own Details run, and the face is laid last by
 * searching the finished head for its surface. The bone and blend last given to On hold for the
 * shapes that follow, so the building steps set them before adding anything. Y points up, Z to the
 * front, and a side of +1 lies at +X.
 */
using Atelier.Modelling;

namespace Atelier.Creatures;

/// <summary>Builds a body from its measures, and knows where further things attach.</summary>
internal sealed class Sculptor
{
    private const float Degrees = MathF.PI / 180f;

    private readonly Anatomy _body;
    private readonly Model _model = new();

    /// <summary>
    /// Moving a call here breaks what reads its result: AddLegs needs Middle, AddBeak and AddSnout
    /// need Head, and AddTail needs TailRoot. Details must stay ahead of AddFace, so that solid
    /// shapes they add to the head are there when the eyes look for its surface.
    /// </summary>
    public Sculptor(Anatomy body, Form form)
    {
        Form = form;
        _body = body;
        Skeleton = new Skeleton { Size = body.Size };
        // Set before the first shape is added; AddFace takes it away again before it draws.
        _model.Coat = WearCoat;
        AddTorso();
        if (body.HasLegs) AddLegs();
        AddHead();
        // A beak wins over a snout. A Snout of 0 still builds one, as a rod of no length, while a
        // negative one builds nothing and leaves Muzzle at the origin.
        if (body.Beak > 0f) AddBeak();
        else if (body.Snout >= 0f) AddSnout();
        if (body.EarWidth > 0f) OnBothSides(AddEar);
        if (body.Tail > 0f) AddTail();
        if (body.HasTwoLegs && body.ArmLength > 0f) OnBothSides(AddArm);
        // A starting state for Details, which may add to the head without calling On, as the
        // penguin's patches do.
        On(Bone.Head, 0.02f);
        body.Details?.Invoke(this);
        AddFace();
    }

    public Form Form { get; }

    public bool IsYoung => Form.IsYoung();

    public bool IsGrownMale => Form == Form.Male;

    public Anatomy Measures => _body;

    public List<Shape> Shapes => _model.Shapes;

    public Skeleton Skeleton { get; }

    public Vector3 Middle { get; private set; }

    public Vector3 Neck { get; private set; }

    public Vector3 Head { get; private set; }

    public Vector3 TailRoot { get; private set; }

    /// <summary>
    /// Stays at the origin for a body without a tail, so Details should read it only where Tail is
    /// above 0.
    /// </summary>
    public Vector3 TailTip { get; private set; }

    /// <summary>The tip of snout or beak.</summary>
    public Vector3 Muzzle { get; private set; }

    /// <summary>Shapes that follow move with this bone and melt into their neighbours by so much.</summary>
    public Sculptor On(int bone, float blend)
    {
        // Both values stay in the model until the next call, even across methods and both passes
        // of OnBothSides.
        _model.Bone = bone;
        _model.Blend = blend;
        return this;
    }

    /// <summary>
    /// The offset is in model units and does not grow with the size of the head.
    /// </summary>
    public Vector3 FromHead(float x, float y, float z) => Head + new Vector3(x, y, z);

    /// <summary>
    /// Both angles are in degrees: side turns from the front towards +X, rise lifts from the level.
    /// (0, 0) gives (0, 0, 1), (90, 0) gives (1, 0, 0) and (0, 90) gives (0, 1, 0); the result has
    /// length 1.
    /// </summary>
    public static Vector3 Direction(float side, float rise)
    {
        var (sine, cosine) = MathF.SinCos(rise * Degrees);
        return new Vector3(MathF.Sin(side * Degrees) * cosine, sine, MathF.Cos(side * Degrees) * cosine);
    }

    public static void OnBothSides(Action<float> add)
    {
        // The +X side comes first, so where both passes write the same value, the -X side has the
        // last word.
        add(1f);
        add(-1f);
    }

    /// <summary>A point of the finished head, seen from inside: whatever its shape, eyes and horns sit right.</summary>
    public (Vector3 Point, Vector3 Normal) Surface(Vector3 from, Vector3 direction)
    {
        // Gathered anew on each call, so the answer depends on what has been added so far. Beads
        // and painted shapes are left out, or a nose or a patch of colour would lift whatever is
        // laid after it; ears have bones of their own and do not count either.
        var head = new Neighbours([.. Shapes.Where(static shape => shape is { Bone: Bone.Head, IsBead: false, Role: ShapeRole.Solid })]);
        // Starts well outside the head and walks back towards the given point, which must lie
        // inside it for the walk to meet the surface.
        var point = from + direction * 0.6f;
        for (var step = 0; step < 60; step++)
        {
            var distance = head.Distance(point);
            if (distance < 0.0005f) break;
            // Each step covers nine tenths of the distance, a margin against overshooting where
            // blended shapes make it inexact. Met straight on, 0.4 shrinks to 0.04, 0.004 and
            // 0.0004, which ends the walk; after 60 steps the last point is taken as it is.
            point -= direction * distance * 0.9f;
        }

        // The namespace is spelled out because Surface alone means this method here.
        return (point, Modelling.Surface.Normal(head, point));
    }

    public Shape Ball(Vector3 at, float x, float y, float z, int color) => _model.Ellipsoid(at.X, at.Y, at.Z, x, y, z, color);

    public Shape Rod(Vector3 from, Vector3 to, float radius, float toRadius, int color) =>
        _model.Rod(from.X, from.Y, from.Z, to.X, to.Y, to.Z, radius, toRadius, color);

    /// <summary>An ellipsoid that lies flat on a surface.</summary>
    public Shape Lay(Vector3 point, Vector3 normal, float x, float y, float z, int color)
    {
        // Turns the ellipsoid's own Z axis onto the normal, so z is the thickness and x and y
        // spread over the surface. A normal of (1, 0, 0) gives a turn of 90 degrees.
        var turn = MathF.Atan2(normal.X, normal.Z) / Degrees;
        // Rounding can push a unit normal slightly past 1, where Asin would return NaN; hence the
        // clamp.
        var tilt = -MathF.Asin(Math.Clamp(normal.Y, -1f, 1f)) / Degrees;
        return Ball(point, x, y, z, color).Turn(tilt, turn, 0f);
    }

    /// <summary>Colour on both sides of the face, or once in its middle.</summary>
    public void Patch(float side, float rise, float width, float height, int color, float depth = 0.05f)
    {
        // With side 0 both mirrors would land on the same spot, so one is enough.
        foreach (var mirror in side == 0f ? (ReadOnlySpan<float>)[1f] : [1f, -1f])
        {
            // Works on whichever bone and blend are current, so the caller must have chosen the
            // head. Each mirror searches for its own point on the surface.
            var (point, normal) = Surface(Head, Direction(side * mirror, rise));
            Lay(point, normal, width, height, depth, color).Paint();
        }
    }

    /// <summary>Rods in a row that bend: a tail, a horn.</summary>
    public List<Shape> Chain(
        Vector3 from, float rise, float side, float length, float radius, float tipRadius, float curl, int links, int[] colors)
    {
        var chain = new List<Shape>(links);
        for (var i = 0; i < links; i++)
        {
            // Z is flipped, so a chain with side 0 and rise 0 runs backwards, as a tail does. The
            // curl is added after each link: a rise of 4 with a curl of 6 gives four links at 4,
            // 10, 16 and 22 degrees.
            var to = from + Direction(side, rise) * new Vector3(1f, 1f, -1f) * (length / links);
            // Each link ends with the radius the next one starts with, so the taper has no steps.
            var (here, there) = (float.Lerp(radius, tipRadius, i / (float)links), float.Lerp(radius, tipRadius, (i + 1f) / links));
            // Colours repeat when there are fewer than links; the array must hold at least one,
            // since the remainder by zero throws.
            chain.Add(Rod(from, to, here, there, colors[i % colors.Length]));
            from = to;
            rise += curl;
        }

        return chain;
    }

    private Skin WearCoat(Skin skin)
    {
        // Ears wear the coat of the head, so a Coat that asks for Bone.Head covers them as well.
        if (Bone.IsEar(skin.Bone)) skin = skin with { Bone = Bone.Head };
        if (_body.Belly is { } belly && skin.Bone == Bone.Body)
        {
            // An upright body shows its belly to the front, a level one to the ground. On a level
            // body the belly colour is full where Normal.Y is below -0.62 and gone above -0.36.
            skin = _body.IsUpright
                ? skin.Mix(belly, SoftMath.Step(0.36f, 0.52f, skin.Normal.Z))
                : skin.Mix(belly, 1f - SoftMath.Step(-0.62f, -0.36f, skin.Normal.Y));
        }

        // The kind's own coat comes after the belly and can paint over it; softening comes last,
        // so it pales both.
        if (_body.Coat is not null) skin = _body.Coat(skin);
        return IsYoung ? Soften(skin) : skin;
    }

    /// <summary>The young are paler, and still as colourful.</summary>
    private static Skin Soften(Skin skin)
    {
        var (red, green, blue) = (skin.Color.X, skin.Color.Y, skin.Color.Z);
        // Runs from 0 for a pure colour to 1 for a grey; the floor of 0.01 keeps black from
        // dividing by zero. (0.8, 0.4, 0.2) gives 0.25 and so a weight of 0.07 towards cream,
        // where a full grey gets 0.16.
        var greyness = Math.Min(red, Math.Min(green, blue)) / Math.Max(0.01f, Math.Max(red, Math.Max(green, blue)));
        return skin with { Color = Vector3.Lerp(skin.Color, new Vector3(1f, 0.90f, 0.76f), 0.04f + 0.12f * greyness) };
    }

    private void AddTorso()
    {
        On(Bone.Body, 0.05f);
        var (size, fur) = (_body.Body, _body.Fur);
        // The factor is below 1 so that the torso sinks over the tops of the legs. A level body
        // with LegLength 0.1 and size.Y 0.2 has its middle at 0.26 and its underside at 0.06.
        var height = _body.LegLength + size.Y * (_body.IsUpright ? 0.92f : 0.80f);
        Middle = new Vector3(0f, height, 0f);
        if (_body.IsUpright)
        {
            // AddFoldedArm uses the same 0.88 to find the front of this chest; change both
            // together, or the paws sink in or float.
            var chest = _body.Chest * 0.88f;
            Ball(Middle - new Vector3(0f, size.Y * 0.12f, 0f), size.X, size.Y * 0.86f, size.Z, fur);
            Ball(Middle + new Vector3(0f, size.Y * 0.40f, 0f), size.X * chest, size.Y * 0.58f, size.Z * chest, fur);
            Neck = Middle + new Vector3(0f, size.Y * 0.72f, size.Z * 0.05f);
            TailRoot = Middle - new Vector3(0f, size.Y * 0.62f, size.Z * 0.8f);
            return;
        }

        Ball(Middle, size.X, size.Y, size.Z, fur);
        Ball(Middle + new Vector3(0f, 0.015f, size.Z * 0.5f), size.X * _body.Chest, size.Y * _body.Chest, size.Z * 0.52f, fur);
        Ball(Middle + new Vector3(0f, 0.005f, -size.Z * 0.5f), size.X * _body.Rump, size.Y * _body.Rump, size.Z * 0.5f, fur);
        if (_body.Hump > 0f)
        {
            // Centre and radius both grow by half the hump, so its underside stays put and its top
            // rises by the full Hump, to 1.05 * size.Y + Hump above Middle.
            var above = new Vector3(0f, size.Y * 0.5f + _body.Hump * 0.5f, size.Z * 0.42f);
            Ball(Middle + above, size.X * 0.7f, size.Y * 0.55f + _body.Hump * 0.5f, size.Z * 0.45f, fur);
        }

        Neck = Middle + new Vector3(0f, size.Y * 0.42f, size.Z * 0.66f);
        // A body that lies on its belly carries its tail near mid-height, the others near the
        // back.
        TailRoot = Middle + new Vector3(0f, size.Y * (_body.Plan == BodyPlan.Belly ? 0.05f : 0.42f), -size.Z * 0.90f);
    }

    private void AddLegs()
    {
        var (size, fur) = (_body.Body, _body.Limbs ?? _body.Fur);
        var isTwoLegged = _body.HasTwoLegs;
        var foot = _body.FootRadius;
        // Legs 0 and 1 are the front pair, 2 and 3 the hind pair, even numbers at +X. A two-legged
        // body uses the hind pair alone.
        for (var leg = isTwoLegged ? 2 : 0; leg < 4; leg++)
        {
            var x = (leg % 2 == 0 ? 1f : -1f) * size.X * _body.LegSpread;
            var z = _body.IsUpright ? 0.02f : isTwoLegged ? -0.01f : leg < 2 ? size.Z * 0.64f : size.Z * -0.66f;
            var hip = new Vector3(x, Middle.Y - size.Y * 0.30f, z);
            // Half the leg length caps the ankle, so that a big foot on a short leg cannot push it
            // up to the hip: a foot of 0.052 on a leg of 0.045 gives 0.0225, not 0.0468.
            var ankle = new Vector3(x, Math.Min(foot * 0.9f, _body.LegLength * 0.5f), z);
            Skeleton.HasLeg[leg] = true;
            Skeleton.Joints[Bone.FirstLeg + leg] = hip;
            Skeleton.Joints[Bone.FirstFoot + leg] = ankle;
            On(Bone.FirstLeg + leg, isTwoLegged ? 0.02f : 0.04f);
            Rod(hip, ankle, _body.LegRadius * (isTwoLegged ? 1f : 1.12f), _body.LegRadius * 0.88f, fur);
            On(Bone.FirstFoot + leg, 0.018f);
            // A centre at 0.56 and a half height of 0.58 put the sole just about at Y = 0. The
            // foot reaches forward from the ankle, further on two legs.
            Ball(new Vector3(x, foot * 0.56f, z + foot * (isTwoLegged ? 0.55f : 0.28f)), foot * 0.98f, foot * 0.58f,
                foot * (isTwoLegged ? 1.45f : 1.18f), _body.Feet ?? fur);
        }

        // Four-legged bodies tip about their hips.
        if (!isTwoLegged) Skeleton.Joints[Bone.Body] = new Vector3(0f, Middle.Y - size.Y * 0.3f, size.Z * -0.66f);
    }

    private void AddHead()
    {
        var size = _body.Head;
        // NeckTilt counts from the vertical: 0 holds the head straight above the neck, 90 straight
        // in front.
        var direction = Direction(0f, 90f - _body.NeckTilt);
        Head = Neck + direction * _body.NeckLength;
        On(Bone.Neck, 0.05f);
        // A shorter neck gets no rod, but its joint is still set below, so the head can be moved
        // all the same.
        if (_body.NeckLength > 0.1f) Rod(Neck, Head - direction * size.Y * 0.5f, _body.NeckRadius, _body.NeckRadius * 0.8f, _body.Fur);
        Skeleton.Joints[Bone.Neck] = Neck;
        // The head turns about a point towards the neck, not about its own centre.
        Skeleton.Joints[Bone.Head] = Head - direction * size.Y * 0.62f;
        On(Bone.Head, 0.035f);
        var color = _body.Face ?? _body.Fur;
        Ball(Head, size.X, size.Y, size.Z, color);
        if (_body.Cheeks <= 0f) return;
        OnBothSides(side => Ball(
            Head + new Vector3(side * 0.62f, -0.38f, 0.18f) * size, _body.Cheeks, _body.Cheeks * 0.82f, _body.Cheeks * 0.9f, color));
    }

    private void AddBeak()
    {
        On(Bone.Head, 0.006f);
        // Lies inside the head, at 0.82 of its depth, so the beak has no gap at its root.
        var root = Head + new Vector3(0f, _body.SnoutHeight, _body.Head.Z * 0.82f);
        // A hook also bends the first part a little: a BeakHook of 26 points it 19.8 degrees down,
        // and the second part 26.
        Muzzle = root + Direction(0f, -12f - _body.BeakHook * 0.3f) * _body.Beak;
        var isHooked = _body.BeakHook > 0f;
        Rod(root, Muzzle, _body.BeakRadius, isHooked ? _body.BeakRadius * 0.62f : _body.BeakTipRadius, _body.BeakColor).Bare();
        if (!isHooked) return;
        var tip = Muzzle + Direction(0f, -_body.BeakHook) * _body.Beak * 0.62f;
        Rod(Muzzle, tip, _body.BeakRadius * 0.62f, _body.BeakTipRadius, _body.BeakTip ?? _body.BeakColor).Bare();
        // Muzzle has to follow to the end of the hook, since it stands for the tip.
        Muzzle = tip;
    }

    private void AddSnout()
    {
        On(Bone.Head, 0.022f);
        var root = Head + new Vector3(0f, _body.SnoutHeight, _body.Head.Z * 0.80f);
        var tip = root + Direction(0f, -14f - _body.SnoutDroop) * _body.Snout;
        var (radius, tipRadius) = (_body.SnoutRadius, _body.SnoutRadius * _body.SnoutTaper);
        var snout = Rod(root, tip, radius, tipRadius, _body.Muzzle ?? _body.Face ?? _body.Fur);
        // A muzzle with a colour of its own does without the shared coat, so belly and markings do
        // not run over it; the young still get their paleness.
        if (_body.Muzzle is not null) snout.With(IsYoung ? Soften : (Coat?)null);
        // One tip radius beyond the rod's end, at the front of its rounding. AddMouth takes the
        // same length off again, so the two must agree.
        Muzzle = tip + new Vector3(0f, 0f, tipRadius);
        if (_body.NoseRadius <= 0f) return;
        var (point, normal) = Surface(tip, Direction(0f, 38f));
        var size = _body.NoseRadius;
        // Sunk slightly so no gap shows beneath it. As a bead it is skipped by Surface, and the
        // mouth drawn later does not climb over it.
        Lay(point - normal * 0.003f, normal, size, size * 0.72f, size * 0.62f, _body.Nose).Smooth(0f).Bead().Shiny(0.35f);
    }

    private void AddEar(float side)
    {
        On(Bone.Ear(side), 0.014f);
        var (width, height, size) = (_body.EarWidth, _body.EarHeight, _body.Head);
        // EarSide counts from the crown: 0 puts the ear on top, 90 at the side of the head.
        var (across, upwards) = MathF.SinCos(_body.EarSide * Degrees);
        // The factor of 0.92 keeps the root just under the skin of the head.
        var root = Head + new Vector3(side * across * size.X, upwards * size.Y, 0f) * 0.92f - new Vector3(0f, 0f, size.Z * 0.12f);
        Skeleton.Joints[Bone.Ear(side)] = root;
        // The sign mirrors the lean, so both ears tip outwards by the same angle; up is the
        // direction in which the ear grows.
        var tilt = -side * (_body.EarSide * 0.8f + _body.EarTilt);
        var up = new Vector3(MathF.Sin(-tilt * Degrees), MathF.Cos(tilt * Degrees), 0f);
        var color = _body.Ears ?? _body.Fur;
        if (_body.HasPointedEars)
        {
            var front = new Vector3(0f, 0f, width * 0.78f);
            Rod(root + up * width * 0.1f, root + up * height * 1.55f, width, width * 0.20f, color);
            Rod(root + up * width * 0.3f + front, root + up * height * 1.12f + front * 0.62f, width * 0.55f, width * 0.12f,
                _body.EarLining).Paint();
            if (_body.EarTips is { } tips)
                Rod(root + up * height * 1.42f, root + up * (height * 1.75f + _body.EarTuft), width * 0.30f, width * 0.10f, tips).Bare();
            return;
        }

        var middle = root + up * height * 0.62f;
        // The floor keeps small ears from becoming paper-thin.
        var depth = Math.Max(0.020f, width * 0.42f);
        Ball(middle, width, height, depth, color).Turn(0f, side * 10f, tilt);
        Ball(middle + new Vector3(0f, height * -0.05f, depth), width * 0.62f, height * 0.70f, 0.018f, _body.EarLining)
            .Turn(0f, side * 10f, tilt).Paint();
        if (_body.EarTips is { } ends)
            Ball(root + up * height * 1.55f, width * 0.7f, height * 0.32f, 0.03f, ends).Turn(0f, 0f, tilt).Paint();
    }

    private void AddTail()
    {
        On(Bone.Tail, 0.016f);
        var colors = _body.TailColors ?? [_body.Fur];
        // At least four links, and one per colour from the fifth on. Three colours still make four
        // links, so the last one repeats the first colour.
        var links = Math.Max(4, colors.Length > 2 ? colors.Length : 4);
        var tail = Chain(TailRoot, _body.TailRise, 0f, _body.Tail, _body.TailRadius, _body.TailTipRadius, _body.TailCurl, links, colors);
        // Only its root melts into the body: parts that melted into each other would bulge at every joint.
        foreach (var link in tail[1..]) link.Smooth(0.003f);
        // The rear half gets its own bone and so can bend against the front; with four links these
        // are the third and fourth.
        foreach (var link in tail[(links / 2)..]) link.OnBone(Bone.TailTip);
        Skeleton.Joints[Bone.Tail] = TailRoot;
        Skeleton.Joints[Bone.TailTip] = tail[links / 2].Center;
        TailTip = tail[^1].Center + tail[^1].Half;
    }

    private void AddArm(float side)
    {
        var bone = Bone.Arm(side);
        On(bone, 0.018f);
        var (size, length, radius) = (_body.Body, _body.ArmLength, _body.ArmRadius);
        var shoulder = _body.IsUpright
            ? Middle + new Vector3(side * size.X * _body.Chest * 0.80f, size.Y * 0.50f, 0f)
            : Middle + new Vector3(side * size.X * 0.80f, size.Y * 0.45f, size.Z * 0.25f);
        // ArmSpread counts from hanging straight down, so 0 leaves no sideways part.
        var (across, down) = MathF.SinCos(_body.ArmSpread * Degrees);
        var limbs = _body.Limbs ?? _body.Fur;
        var hands = _body.Hands ?? (_body.HasWings ? _body.Fur : limbs);
        switch (_body.Plan)
        {
            case BodyPlan.UprightBird:
                // Centred halfway down the arm with a half length of 0.62, the wing overlaps the
                // shoulder and ends a little past ArmLength.
                Ball(shoulder + new Vector3(side * across, -down, -0.02f) * length * 0.5f, radius * 0.55f, length * 0.62f,
                    radius * 1.5f, hands)
                    .Turn(0f, 0f, side * _body.ArmSpread);
                break;
            case BodyPlan.LevelBird:
                Ball(shoulder + new Vector3(side * 0.02f, size.Y * -0.30f, length * -0.34f), radius * 0.62f, radius * 1.55f,
                    length * 0.50f, hands).Turn(-8f, 0f, side * 8f);
                Rod(
                    shoulder + new Vector3(side * 0.012f, size.Y * -0.22f, length * -0.55f),
                    shoulder + new Vector3(side * -0.035f, size.Y * -0.34f, length * -1.12f),
                    radius * 0.62f, radius * 0.18f, hands);
                break;
            default:
                // The folded arm moves its shoulder forward and returns it, so the joint set after
                // the switch matches the shape.
                if (_body.HoldsPaws) shoulder = AddFoldedArm(side, shoulder, limbs, hands);
                else
                {
                    var hand = shoulder + new Vector3(side * across, -down, 0.22f) * length;
                    // Index 0 is the side at +X. Wings and folded arms leave their entry
                    // untouched.
                    Skeleton.Hands[side > 0f ? 0 : 1] = hand;
                    Rod(shoulder, hand, radius * 1.1f, radius * 0.9f, limbs);
                    Ball(hand + new Vector3(0f, radius * -0.3f, 0.008f), radius * 1.08f, radius * 1.08f, radius, hands);
                }

                break;
        }

        Skeleton.Joints[bone] = shoulder;
    }

    private Vector3 AddFoldedArm(float side, Vector3 shoulder, int limbs, int hands)
    {
        On(Bone.Arm(side), 0.010f);
        var (length, radius) = (_body.ArmLength, _body.ArmRadius);
        var chest = _body.Body.Z * _body.Chest * 0.88f;
        shoulder += new Vector3(0f, -0.01f, chest * 0.35f);
        var elbow = shoulder + new Vector3(side * length * 0.10f, length * -0.46f, chest * 0.42f);
        // X and Z are measured from the body's middle plane, not from the shoulder, so both paws
        // meet in front of the chest however wide the body is. The hand lies only 0.06 of the arm
        // length below the elbow, which keeps the forearm almost level.
        var hand = new Vector3(side * radius * 1.15f, shoulder.Y - length * 0.52f, chest + radius * 0.95f);
        Rod(shoulder, elbow, radius * 1.1f, radius, limbs);
        Rod(elbow, hand, radius, radius * 0.85f, limbs);
        Ball(hand + new Vector3(0f, 0f, 0.006f), radius, radius * 0.95f, radius * 0.95f, hands);
        return shoulder;
    }

    /// <summary>Last of all, on the finished head.</summary>
    private void AddFace()
    {
        // From here on colours stay as given: neither markings nor the softening of the young
        // touch eyes, mouth or blush.
        _model.Coat = null;
        On(Bone.Head, 0f);
        var (radius, side, rise) = (_body.EyeRadius, _body.EyeSide, _body.EyeRise);
        if (_body.EyeRing is { } ring) Patch(side, rise - 3f, radius * 1.75f, radius * 1.9f, ring);
        if (_body is { Mouth: > 0f, Beak: <= 0f, Snout: >= 0f }) AddMouth();
        if (_body.Blush is { } blush)
        {
            // Beside wide-set eyes the blush goes mostly down, else more outwards. Eyes at 28 and
            // 10 degrees put it at 45 and -17, eyes at 44 and 8 at 51 and -30.
            var areEyesAside = side > 36f;
            Patch(side + (areEyesAside ? 7f : 17f), rise - (areEyesAside ? 38f : 27f), radius, radius * 0.68f, blush, 0.02f);
        }

        On(Bone.Eyes, 0f);
        OnBothSides(AddEye);
        ShutEyes.Add(this);
    }

    private void AddMouth()
    {
        var middle = Muzzle - new Vector3(0f, 0f, _body.SnoutRadius * _body.SnoutTaper);
        Vector3? last = null;
        // Nine points joined by eight short rods, each point sought on the surface so that the
        // line follows the snout.
        for (var i = -4; i <= 4; i++)
        {
            var along = i / 4f;
            // The square lifts the corners 16 degrees above the middle, which makes a smile: a
            // MouthHeight of -22 gives -31 in the middle and -15 at the ends.
            var point = Surface(middle, Direction(along * _body.Mouth, _body.MouthHeight - 9f + 16f * along * along)).Point;
            if (last is { } from) Rod(from, point, 0.0052f, 0.0052f, 0x6E3D3C).Paint();
            last = point;
        }
    }

    private void AddEye(float side)
    {
        var radius = _body.EyeRadius;
        var (point, normal) = Surface(Head, Direction(side * _body.EyeSide, _body.EyeRise));
        // Leans the eye towards the level, so it looks outwards rather than up where the head
        // curves away.
        normal = Vector3.Normalize(normal + Direction(side * _body.EyeSide, 0f) * 0.6f);
        if (_body.Iris is { } iris) Lay(point, normal, radius * 1.12f, radius * 1.36f, radius * 0.22f, iris).Bead().Shiny(0.2f);
        Lay(point - normal * radius * 0.08f, normal, radius * 0.86f, radius * 1.14f, radius * 0.48f, 0x38262E).Bead().Shiny(0.35f);
        // For a normal of (0, 0, 1) this gives +X, and up becomes +Y. The normal must not be
        // vertical, or there is no right to normalise.
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, normal));
        var up = Vector3.Cross(normal, right);
        // The offset along right is not mirrored by side, so both eyes catch the light on the same
        // side, as from one lamp.
        var glint = point + (normal * 0.36f + right * 0.20f + up * 0.44f) * radius;
        Lay(glint, normal, radius * 0.31f, radius * 0.31f, radius * 0.14f, 0xFFFFFF).Bead().Glowing(0.4f);
        var second = point + (normal * 0.38f - right * 0.20f - up * 0.40f) * radius;
        Lay(second, normal, radius * 0.15f, radius * 0.15f, radius * 0.08f, 0xFFFFFF).Bead().Glowing(0.2f);
        if (Form.IsFemale()) AddLashes(side, point, normal, right, up);
        Skeleton.Joints[Bone.Eyes] = new Vector3(0f, point.Y, Head.Z);
    }

    /// <summary>Many kinds know their sexes by nothing that people could see.</summary>
    private void AddLashes(float side, Vector3 point, Vector3 normal, Vector3 right, Vector3 up)
    {
        var radius = _body.EyeRadius;
        // Half width and half height of the outermost eye shape in AddEye, in eye radii; they must
        // change with it.
        var eye = _body.Iris is null ? new Vector2(0.86f, 1.14f) : new Vector2(1.12f, 1.36f);
        foreach (var degrees in (ReadOnlySpan<float>)[24f, 50f, 76f])
        {
            var (across, upwards) = MathF.SinCos(degrees * Degrees);
            // Distance from the eye's centre to its rim at this angle. For 24 degrees without an
            // iris it is about 1.07 radii, so the lash is centred at 1.21.
            var edge = 1f / new Vector2(across / eye.X, upwards / eye.Y).Length();
            var middle = point + (right * side * across + up * upwards) * radius * (edge + 0.14f) + normal * radius * 0.06f;
            Lay(middle, normal, radius * 0.11f, radius * 0.38f, radius * 0.11f, 0x38262E).Turn(0f, 0f, -side * degrees).Bead();
        }
    }
}
