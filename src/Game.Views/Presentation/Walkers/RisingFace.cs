namespace Brambleholt.Presentation;

/// <summary>Tells a mood: a face that rises and fades. It sleeps until the next one.</summary>
public sealed class RisingFace : Component
{
    private const float Seconds = 1.8f;
    private const float Rise = 34f;
    private const float Size = 0.42f;

    private readonly SpriteView _renderer = new() { SortingLayer = SortingLayer.Overlay };
    private readonly Vector3 _start;
    private float _time;

    public RisingFace(Vector3 start)
    {
        _start = start;
        new Node("Face", _renderer, this).SetActive(false);
    }

    public void Show(Sprite sprite)
    {
        _renderer.Sprite = sprite;
        _time = 0f;
        Move();
        Node.SetActive(true);
    }

    public void Hide() => Node.SetActive(false);

    protected override void OnFrame()
    {
        _time += Clock.Delta;
        if (_time < Seconds) Move();
        else Hide();
    }

    private void Move()
    {
        var share = _time / Seconds;
        // From half its size on: smaller ones would each have to be painted for a moment.
        var size = Size * Math.Min(1f, 0.5f + share * 3f);
        Node.LocalScale = new Vector3(size, size, 1f);
        Node.LocalPosition = _start + new Vector3(MathF.Sin(share * 9f) * 3f, share * Rise, 0f);
        _renderer.Color = Color.White with { A = Math.Min(1f, (1f - share) * 3f) };
    }
}
