namespace Brambleholt.Ui;

/// <summary>An event's scene under its own sky, and in a corner what can be won. A look without a picture leaves the sky empty.</summary>
public sealed class EventPicture : Component
{
    private readonly Picture _scene = Kit.Icon();
    private readonly Picture _prize = Kit.Icon();
    private readonly Node _prizeCard;

    private EventPicture() => _prizeCard = new Node("Prize", Kit.Panel("card/legendary")) { new Node("Picture", _prize).Filling(7f, 7f, 7f, 7f) };

    /// <param name="frame">The panel that the scene stands in.</param>
    /// <param name="prizeSize">How large a prize is shown, if there is one.</param>
    public static EventPicture Build(string frame = "card/sky", float margin = 8f, float prizeSize = 110f)
    {
        var picture = new EventPicture();
        _ = new Node("EventPicture", Kit.Panel(frame), picture)
        {
            new Node("Scene", picture._scene).Filling(margin, margin, margin, margin),
            picture._prizeCard.Sized(prizeSize, prizeSize).At(TextAnchor.LowerLeft, margin + 4f, margin + 4f).AtReadingSide(),
        };
        return picture;
    }

    public void Show(LoadedAsset? look, string imageKey, Reward? prize = null)
    {
        _scene.Sprite = look?.FindImage(imageKey);
        _scene.Node.SetActive(_scene.Sprite is not null);
        _prize.Sprite = prize is null ? null : RewardPicture.OfFirst(prize).Picture;
        _prizeCard.SetActive(_prize.Sprite is not null);
    }
}
