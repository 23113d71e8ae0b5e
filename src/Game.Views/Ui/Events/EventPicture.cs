namespace Brambleholt.Ui;

/// <summary>An event's scene under its own sky. A look without a picture leaves the sky empty.</summary>
public sealed class EventPicture : Component
{
    private readonly Picture _scene = Kit.Icon();

    private EventPicture()
    {
    }

    /// <param name="frame">The panel that the scene stands in.</param>
    public static EventPicture Build(string frame = "card/sky", float margin = 8f)
    {
        var picture = new EventPicture();
        _ = new Node("EventPicture", Kit.Panel(frame), picture) { new Node("Scene", picture._scene).Filling(margin, margin, margin, margin) };
        return picture;
    }

    public void Show(LoadedAsset? look, string imageKey)
    {
        _scene.Sprite = look?.FindImage(imageKey);
        _scene.Node.SetActive(_scene.Sprite is not null);
    }
}
