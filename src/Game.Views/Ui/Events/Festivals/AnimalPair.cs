/*
 * Shows a reward in a box of fixed size, as one large picture or as two overlapping ones. Show
 * lays out the places anew on each call, so one instance can change between both forms.
 */
namespace Brambleholt.Ui;

/// <summary>A festival's great prize. If it is two animals, both are to be seen.</summary>
internal sealed class AnimalPair
{
    private const float Share = 0.75f;

    private readonly Picture _first = Kit.Icon();
    private readonly Picture _second = Kit.Icon();
    private readonly Node _firstPlace;
    private readonly Node _secondPlace;
    private readonly Vector2 _size;

    public AnimalPair(float width, float height)
    {
        _size = new Vector2(width, height);
        (_firstPlace, _secondPlace) = (new Node("First", _first), new Node("Second", _second));
        Node = new Node("Picture") { _secondPlace, _firstPlace }.Sized(width, height);
    }

    public Node Node { get; }

    public void Show(Reward gift)
    {
        var animals = gift.Animals.Rewards;
        _first.Sprite = RewardPicture.OfFirst(gift).Picture;
        // Only exactly two animals make a pair; with any other count the first reward's picture
        // fills the box.
        var isPair = animals.Count == 2;
        _secondPlace.SetActive(isPair);
        if (!isPair)
        {
            _firstPlace.Sized(_size.X, _size.Y).At(TextAnchor.MiddleCenter);
            return;
        }

        _second.Sprite = Sprites.Get(animals[1].PictureName);
        // In a box of 196 by 166 each picture gets 147 by 149.4, so from opposite corners they
        // overlap by 98 across.
        _firstPlace.Sized(_size.X * Share, _size.Y * 0.9f).At(TextAnchor.LowerLeft);
        _secondPlace.Sized(_size.X * Share, _size.Y * 0.9f).At(TextAnchor.UpperRight);
    }
}
