using System.Collections;

namespace Brambleholt.Ui;

/// <summary>One of the things that somebody may get, and the picture that stands for it.</summary>
/// <param name="Key">Tells whoever writes its name which one is seen.</param>
public sealed record CycleElement(string Key, Sprite Picture)
{
    public static CycleElement Of(HabitatGridObjectProperties properties) => new(properties.FullBaseKey, Sprites.Get(properties.PictureName));

    public static CycleElement Of(BuildingProperties properties) => new(properties.BaseKey, Sprites.Get($"building/{properties.BaseKey}"));
}

/// <summary>
/// What may turn out to be any of several things shows them all, one after another, in an order of chance. Between them a riddle
/// may take its turn.
/// </summary>
public sealed class CyclePicture : Component
{
    private const float TurnDuration = 0.18f;

    private IReadOnlyList<CycleElement> _elements = [];
    private Routine? _turns;

    /// <summary>The next one is seen.</summary>
    public event Action<CycleElement>? UpdatedEvent;

    public required Picture Picture { get; init; }

    /// <summary>Shown after each of them; none for pictures alone.</summary>
    public Node? Riddle { get; init; }

    /// <summary>Forwards it takes away what is seen, backwards it brings the next.</summary>
    public required Tweener HideTweener { get; init; }

    /// <summary>How long each is seen.</summary>
    public float AnimationTime { get; init; } = 4f;

    /// <param name="withRiddle">A question mark takes turns with them.</param>
    public static CyclePicture Build(float size, bool withRiddle = false)
    {
        var picture = Kit.Icon();
        var face = new Node("Face") { new Node("Picture", picture).Filling() }.Filling();
        var riddle = withRiddle ? new Node("Riddle", Kit.Icon("ui/sign/question")).Filling(size * 0.2f, size * 0.2f, size * 0.2f, size * 0.2f) : null;
        if (riddle is not null) face.Add(riddle);
        var hide = new Tweener { Tracks = [new TransformScaleTweenerTrack { Component = face, From = Vector3.One, To = new Vector3(0f, 1f, 1f), Duration = TurnDuration }] };
        var cycle = new CyclePicture { Picture = picture, Riddle = riddle, HideTweener = hide };
        _ = new Node("CyclePicture", cycle, hide) { face }.Sized(size, size);
        return cycle;
    }

    /// <summary>Nothing is seen where there is nothing to win.</summary>
    public void Show(IReadOnlyList<CycleElement> elements)
    {
        Clear();
        _elements = elements;
        Node.SetActive(elements.Count > 0);
        Begin();
    }

    public void Clear()
    {
        _elements = [];
        Stop();
    }

    protected override void OnEnable() => Begin();

    protected override void OnDisable() => Stop();

    private void Begin()
    {
        if (_turns is null && _elements.Count > 0 && Node.ActiveInTree) _turns = Run(TakeTurns(_elements.Shuffle()));
    }

    private void Stop()
    {
        _turns?.Stop();
        _turns = null;
        HideTweener.StopAndReset(resetToEnd: false);
    }

    private IEnumerator TakeTurns(List<CycleElement> elements)
    {
        var (seen, isRiddle) = (0, false);
        ShowFace(elements[seen], isRiddle);
        while (elements.Count > 1 || Riddle is not null)
        {
            yield return Wait.Seconds(AnimationTime);
            HideTweener.PlayFromStart();
            yield return Wait.RealSeconds(HideTweener.AnimationTime);
            isRiddle = Riddle is not null && !isRiddle;
            if (!isRiddle) seen = (seen + 1) % elements.Count;
            ShowFace(elements[seen], isRiddle);
            HideTweener.PlayReverseFromEnd();
            yield return Wait.RealSeconds(HideTweener.AnimationTime);
        }
    }

    private void ShowFace(CycleElement element, bool isRiddle)
    {
        Riddle?.SetActive(isRiddle);
        Picture.Node.SetActive(!isRiddle);
        if (isRiddle) return;
        Picture.Sprite = element.Picture;
        UpdatedEvent?.Invoke(element);
    }
}
