/*
 * Builds the node of one island on the world map and switches it between its states. Build puts
 * together the picture, the touch area, the signs, the unlock process and the effects, and returns
 * the view attached to its node. The map then calls one of the two Show overloads whenever the
 * state may have changed: one for a friend's park, which knows only open or locked, and one for
 * the player's own island, which can also be in the middle of its unlocking. Emerge and Celebrate
 * only play effects and leave that state alone.
 */
namespace Brambleholt.Ui;

/// <summary>One island on the map: hazy behind a lock, with its time while it is made ready, or open.</summary>
public sealed class IslandItemView : Component
{
    /// <summary>What can't be reached yet lies in the haze.</summary>
    private static readonly Color Far = Color.Hex("DDF3F8").WithAlpha(0.8f);

    /// <summary>
    /// Overshoots before it settles: with the 0.4 seconds used below, the scale reaches 1.08 after
    /// 0.24 seconds and comes back to 1 at the end.
    /// </summary>
    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.6f, 1.08f), new CurveKey(1f, 1f));

    public required IslandId IslandId { get; init; }

    public required Button Button { get; init; }

    public required Picture IslandImage { get; init; }

    public required Node LockedIcon { get; init; }

    /// <summary>Where the player is.</summary>
    public required Node HereIcon { get; init; }

    public required Node Process { get; init; }

    public required UpspeedableProcessView ProcessView { get; init; }

    public required Engine.Animation.Particles Confetti { get; init; }

    public required Tweener Punch { get; init; }

    /// <summary>One after another they come out of the sea.</summary>
    public required Tweener EmergeTweener { get; init; }

    public static IslandItemView Build(IslandId islandId)
    {
        var picture = Kit.Icon(islandId.GetPictureName());
        var name = Kit.Text(FontSize.Size30, TextStyleType.BordeauxSh, minSize: FontSize.Size18);
        name.LocalizedString = islandId.ToLocalization();
        var island = new Node("Picture", picture);
        var speedUp = PriceButton.Build("SpeedUp");
        // The button is a low one: whoever is asked must still see the price.
        speedUp.Question.Node.At(TextAnchor.UpperCenter, 0f, 38f);
        var process = UpspeedableProcessView.Build(speedUp);
        var view = new IslandItemView
        {
            IslandId = islandId,
            Button = new Button(),
            IslandImage = picture,
            LockedIcon = new Node("Locked", Kit.Icon("ui/sign/lock")).Sized(84f, 84f),
            HereIcon = new Node("Here", Kit.Icon("ui/balloon/white")) { new Node("Paw", Kit.Icon("ui/sign/paw")).Sized(50f, 50f).At(TextAnchor.MiddleCenter, 0f, 5f) }
                .Sized(80f, 88f),
            Process = Kit.Column("Process", 6f, process.Node.Fixed(210f, 38f), speedUp.Button.Node),
            ProcessView = process,
            Confetti = Kit.Particles("Confetti", UiParticleLooks.Confetti),
            Punch = Kit.Punch(island, 1.12f, 0.5f),
            EmergeTweener = new Tweener(),
        };
        // Creating the node attaches the view to it, so the result can be dropped and view.Node
        // used from here on. The emerge track needs that node, which is why it is filled in only
        // afterwards.
        _ = new Node(islandId.ToString(), view)
        {
            island.Filling(0f, 40f, 0f, 0f),
            new Node("Touch", new GraphicRaycastTarget(), view.Button).Filling(50f, 0f, 50f, 20f),
            view.LockedIcon.At(TextAnchor.MiddleCenter, 0f, 24f),
            view.HereIcon.At(TextAnchor.UpperCenter, 0f, -10f),
            new Node("Name", name).AlongBottom(44f, 14f),
            view.Process.At(TextAnchor.MiddleCenter, 0f, 30f),
            view.Confetti.Node.At(TextAnchor.MiddleCenter),
        }.Sized(430f, 278f);
        view.Node.Add(view.Punch);
        // This scales the whole view, signs and name included, while Punch was given only the
        // inner picture node, so the two can run together without writing to the same node.
        view.EmergeTweener.Tracks =
        [
            new TransformScaleTweenerTrack
            {
                // The delay grows with the number of the island: number 0 starts after 0.05
                // seconds, number 3 after 0.05 + 0.18 = 0.23.
                Component = view.Node, From = new Vector3(0.01f, 0.01f, 1f), To = Vector3.One, Delay = 0.05f + 0.06f * (int)islandId, Duration = 0.4f, Curve = Spring,
            },
        ];
        view.Node.Add(view.EmergeTweener);
        return view;
    }

    public void Emerge() => EmergeTweener.PlayFromStart();

    /// <summary>The haze is gone.</summary>
    public void Celebrate()
    {
        AudioManager.PlayClipWithLowerMusicVolume(Clip.LevelUp);
        Confetti.Play();
        Punch.Play();
    }

    /// <summary>On the map of a friend's park.</summary>
    public void Show(bool isOpen, bool isHere)
    {
        LockedIcon.SetActive(!isOpen);
        HereIcon.SetActive(isHere);
        IslandImage.Color = isOpen ? Color.White : Far;
        Process.SetActive(false);
        // Lets go of a process that the other overload may have handed over before.
        ProcessView.Deinitialize();
    }

    /// <summary>
    /// An unlocked island is clear and has no lock. One being unlocked stays hazy but shows its
    /// process instead of the lock. Any other is hazy and locked.
    /// </summary>
    public void Show(Island island, bool isHere)
    {
        LockedIcon.SetActive(!island.IsUnlocked && !island.UnlockInProgress);
        HereIcon.SetActive(isHere);
        IslandImage.Color = island.IsUnlocked ? Color.White : Far;
        Process.SetActive(island.UnlockInProgress);
        // The callback hides only the process column. Haze and lock change with the next call of
        // Show.
        if (island.UnlockInProgress) ProcessView.Initialize(island.UnlockUpspeedableProcess!, () => Process.SetActive(false));
        else ProcessView.Deinitialize();
    }
}
