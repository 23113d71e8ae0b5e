/*
 * Shows twenty looping tweens, ten on interface nodes and ten on sprites in a small world. Show
 * fills the upper part of the page through Moving, which makes a sign, lets a delegate build its
 * track and adds the tweener. ShowWorld sets the sprites in a row, writes their names on the page
 * and looks at them through two cameras. All tracks last 2 seconds and share the curve
 * ThereAndBack. The world joins the tree only when the page has started.
 */
using static Gallery.Samples.SampleSheet;

namespace Gallery.Samples;

/// <summary>A thing for each way of moving: above those of the interface, below those of the world, as a camera sees them.</summary>
internal static class TweenSamples
{
    /// <summary>
    /// Used both between sprites in the world and between their names on the page. The two line up
    /// while one world unit is as large as one page unit.
    /// </summary>
    private const float WorldStep = 122f;
    /// <summary>
    /// World units that the wide camera shows from bottom to top. Its window is a sixth of the
    /// display, so 120 matches the page's scale where the page is 720 high, as 720 / 6 = 120.
    /// </summary>
    private const float WorldHeight = 120f;

    /// <summary>There, a rest, and back.</summary>
    private static readonly Curve ThereAndBack = new(
        new CurveKey(0f, 0f), new CurveKey(0.3f, 1f), new CurveKey(0.85f, 1f), new CurveKey(1f, 0f));

    private static readonly Color Red = Color.Hex("FF4060");

    public static void Show(Node page)
    {
        // Keeps 314 free below for the world. On a page 720 high the near window ends at 144, the
        // names take 158 to 184, and the wide window goes from about 187 to 307. Move one of these
        // and check the others.
        var upper = new Node("Interface").Filling(0f, 314f, 0f, 0f);
        page.Add(upper);
        SampleSheet.Show(
            upper, 5, new Vector2(236f, 184f),
            ("Filled", Moving(static sign => new ImageFillTweenerTrack
            {
                Component = Filled(sign), From = 0f, To = 1f, Duration = 2f, Curve = ThereAndBack,
            })),
            ("Another picture", Moving(static sign => new ImageSpriteTweenerTrack
            {
                Component = sign.Get<Picture>()!, From = Sprites.Get("ui/sign/paw"), To = Sprites.Get("ui/sign/heart"),
                Duration = 2f, Curve = ThereAndBack,
            })),
            ("May be used", Moving(static sign => new CanvasGroupInteractableTweenerTrack
            {
                Component = Usable(sign), From = false, To = true, Duration = 2f, Curve = ThereAndBack,
            })),
            ("A part of it", Moving(static sign => new BehaviourToggleTweenerTrack
            {
                Component = sign.Get<Picture>()!, From = false, To = true, Duration = 2f, Curve = ThereAndBack,
            })),
            ("All of it", Moving(static sign => new SceneObjectToggleTweenerTrack
            {
                Component = sign, From = false, To = true, Duration = 2f, Curve = ThereAndBack,
            })),
            ("Higher", Moving(static sign => new RectTransformHeightTweenerTrack
            {
                Component = Sliced(sign), From = 30f, To = 110f, Duration = 2f, Curve = ThereAndBack,
            })),
            ("To another", Moving(static sign => new RectTransformPositionTweenerTrack
            {
                Component = sign, Target = Goal(sign), Duration = 2f, Curve = ThereAndBack,
            })),
            ("Wider in its row", Moving(static sign => new LayoutElementPreferredWidthTweenerTrack
            {
                Component = InRow(sign), From = 40f, To = 100f, Duration = 2f, Curve = ThereAndBack,
            })),
            ("Higher in its row", Moving(static sign => new LayoutElementPreferredHeightTweenerTrack
            {
                Component = InRow(sign), From = 30f, To = 100f, Duration = 2f, Curve = ThereAndBack,
            })),
            ("Confetti", Moving(static sign => new ParticleSystemToggleTweenerTrack
            {
                Component = Sparkling(sign), From = false, To = true, Duration = 2f, Curve = ThereAndBack,
            })));
        ShowWorld(page);
    }

    private static Node Moving(Func<Node, TweenerTrackBase> build)
    {
        var sign = Sign("paw");
        // The sign gets its parent before build is called, because Goal and InRow add things to
        // that parent.
        var place = new Node("Moving") { sign }.Filling();
        // The tweener sits on the place, outside the sign, so it is not on the node that "All of
        // it" switches off. The curve starts and ends at 0, so the loop joins without a jump: 0.6
        // seconds there, 1.1 of rest, 0.3 back.
        place.Add(new Tweener { PlayOnStart = true, Loop = true, Tracks = [build(sign)] });
        return place;
    }

    private static Picture Filled(Node sign)
    {
        var picture = sign.Get<Picture>()!;
        // The track changes how much of the picture is filled, which shows only on a picture of
        // this type.
        picture.Type = PictureType.Filled;
        return picture;
    }

    /// <summary>
    /// Trades the paw for a sliced button and lets go of its proportions, so a change of height
    /// from 30 to 110 stretches the box instead of scaling a picture within it.
    /// </summary>
    private static Box Sliced(Node sign)
    {
        var picture = sign.Get<Picture>()!;
        (picture.Sprite, picture.Type, picture.PreserveAspect) = (Sprites.Get("ui/button/gold"), PictureType.Sliced, false);
        return sign.RequireBox();
    }

    /// <summary>
    /// The button is a child of the sign that carries the fade, so switching the fade reaches the
    /// button without the track knowing of it.
    /// </summary>
    private static Fade Usable(Node sign)
    {
        var fade = new Fade();
        sign.Add(fade);
        var button = Kit.Button("Button", ButtonStyleType.RectangleRoundedGreen, Words("Go"));
        sign.Add(button.Node.Sized(130f, 64f).At(TextAnchor.MiddleCenter));
        return fade;
    }

    private static Node Goal(Node sign)
    {
        // Moves the sign aside first, so there are 140 across and 30 in height to travel. The goal
        // is added beside the sign, not under it, or it would move along.
        sign.At(TextAnchor.MiddleCenter, -70f);
        var goal = Sign("heart").At(TextAnchor.MiddleCenter, 70f, 30f);
        sign.Parent!.Add(goal);
        return goal;
    }

    /// <summary>
    /// Turns the parent into a row, so the heart gives way as the sign grows; at its widest the row
    /// takes 100 + 6 + 40 = 146.
    /// </summary>
    private static SizeHint InRow(Node sign)
    {
        var place = sign.Parent!;
        sign.Get<Picture>()!.PreserveAspect = false;
        place.Add(new Row { Spacing = 6f, ChildAlignment = TextAnchor.MiddleCenter });
        place.Add(Sign("heart").Fixed(40f, 40f));
        // Nothing here adds a SizeHint, so the sign has to bring one. The mark only quiets the
        // compiler; a missing hint would go into the track as null.
        return sign.Get<SizeHint>()!;
    }

    private static Engine.Animation.Particles Sparkling(Node sign)
    {
        var sparks = Kit.Particles("Sparks", UiParticleLooks.Confetti);
        sparks.Node.LocalScale = new Vector3(0.3f, 0.3f, 1f);
        sign.Add(sparks.Node.At(TextAnchor.MiddleCenter));
        return sparks;
    }

    private static void ShowWorld(Node page)
    {
        (string Name, Func<SpriteView, TweenerTrackBase> Build)[] ways =
        [
            ("Place", static thing => new TransformPositionTweenerTrack
            {
                Component = thing.Node, To = thing.Node.Position + new Vector3(30f, 20f, 0f), Duration = 2f, Curve = ThereAndBack,
            }),
            ("Across", static thing => new TransformPositionXTweenerTrack
            {
                Component = thing.Node, To = thing.Node.Position.X + 30f, Duration = 2f, Curve = ThereAndBack,
            }),
            ("Up", static thing => new TransformPositionYTweenerTrack
            {
                Component = thing.Node, To = 20f, Duration = 2f, Curve = ThereAndBack,
            }),
            ("Own place", static thing => new TransformLocalPositionTweenerTrack
            {
                Component = thing.Node, To = thing.Node.LocalPosition + new Vector3(-30f, 20f, 0f), Duration = 2f, Curve = ThereAndBack,
            }),
            ("Own across", static thing => new TransformLocalPositionXTweenerTrack
            {
                Component = thing.Node, To = thing.Node.LocalPosition.X - 30f, Duration = 2f, Curve = ThereAndBack,
            }),
            ("Turned", static thing => new TransformRotationTweenerTrack
            {
                Component = thing.Node, From = default, To = new Vector3(0f, 0f, 90f), Duration = 2f, Curve = ThereAndBack,
            }),
            ("Colour", static thing => new SpriteRendererColorTweenerTrack
            {
                Component = thing, From = Color.White, To = Red, Duration = 2f, Curve = ThereAndBack,
            }),
            ("Its material", static thing => new MaterialColorTweenerTrack
            {
                Component = thing, From = Color.White, To = Red, Duration = 2f, Curve = ThereAndBack,
            }),
            ("Picture", static thing => new SpriteRendererSpriteTweenerTrack
            {
                Component = thing, From = thing.Sprite, To = Sprites.Get("ui/sign/heart"), Duration = 2f, Curve = ThereAndBack,
            }),
            ("Frames", static thing => new AnimatedSpriteFrameRateTweenerTrack
            {
                Component = Animated(thing), From = 1f, To = 12f, Duration = 2f, Curve = ThereAndBack,
            }),
        ];
        var world = new Node("World");
        for (var i = 0; i < ways.Length; i++)
        {
            var thing = new SpriteView { Sprite = Sprites.Get("ui/sign/paw") };
            // Centres the row on 0: with ten ways, x runs from -4.5 * 122 = -549 to 549.
            var x = (i - (ways.Length - 1) * 0.5f) * WorldStep;
            // The sprite has to be in its place before Build runs, as several tracks reckon their
            // goal from where it stands. "Across" stands at -427 and so goes to -397.
            world.Add(new Node(ways[i].Name, thing) { LocalPosition = new Vector3(x, 0f, 0f) });
            thing.Node.Add(new Tweener { PlayOnStart = true, Loop = true, Tracks = [ways[i].Build(thing)] });
            var name = new Node("Name", Words(ways[i].Name, FontSize.Size18));
            page.Add(name.Sized(WorldStep, 26f).At(TextAnchor.LowerCenter, x, 158f));
        }

        // One looks at all of them; the other comes nearer, and its window grows.
        var (wide, near) = (New(new Rect(0.01f, 0.26f, 0.98f, 1f / 6f)), New(new Rect(0.3f, 0.02f, 0.4f, 0.18f)));
        // Both tracks run in one tweener and so keep step. The window widens from 0.4 to 0.8 about
        // the same middle, 0.5, while the view shrinks from 60 to 46, so the sprites look larger.
        near.Node.Add(new Tweener
        {
            PlayOnStart = true,
            Loop = true,
            Tracks =
            [
                new CameraViewPortRectTweenerTrack
                {
                    Component = near, To = new Rect(0.1f, 0.02f, 0.8f, 0.18f), Duration = 2f, Curve = ThereAndBack,
                },
                new CameraOrthographicSizeTweenerTrack { Component = near, To = 46f, Duration = 2f, Curve = ThereAndBack },
            ],
        });
        world.Add(wide.Node);
        world.Add(near.Node);
        // The world goes beside the page, under the same parent. The page may have no parent yet
        // while it is being built, so this waits for the start.
        page.Add(new AtStart(() => page.Parent!.Add(world)));

        static Camera New(Rect window)
        {
            // The orthographic size is half the height seen, hence the 0.5.
            var camera = new Camera { Depth = 1, Viewport = window, OrthographicSize = WorldHeight * 0.5f };
            camera.Sources.Add(DrawnWorld.Instance);
            // The node is reached later through the camera, as wide.Node and near.Node.
            _ = new Node("Camera", camera);
            return camera;
        }
    }

    /// <summary>
    /// Needs a sprite that already has a node, since the animation is added to it. The track then
    /// takes the rate from 1 to 12 frames and back.
    /// </summary>
    private static AnimatedSprite Animated(SpriteView thing)
    {
        var animation = new AnimatedSprite { SpriteRenderer = thing };
        string[] signs = ["paw", "heart", "gift"];
        animation.Definition = new AnimatedSpriteDefinition([.. signs.Select(static sign => Sprites.Get($"ui/sign/{sign}"))]);
        thing.Node.Add(animation);
        return animation;
    }
}
