/*
 * Turns a WayToGet into a tile of fixed size, whose button closes the open popups and then runs
 * the way's own action.
 */
namespace Brambleholt.Ui;

/// <summary>A picture that takes the player to where something can be had or done.</summary>
public static class WayTile
{
    public const float Width = 200f;
    public const float Height = 190f;

    public static Node Build(WayToGet way, PopupManager popupManager)
    {
        var name = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        name.LocalizedString = way.Name;
        var touch = new Button();
        touch.Clicked += () =>
        {
            AudioManager.PlayClip(Clip.Click);
            // Closing comes before Go, because a way may itself request a popup, which could
            // otherwise be closed with the rest.
            popupManager.CloseAllOpenPopups();
            way.Go();
        };
        // The node is called after the way's name, or "Way" where that gives no text.
        return new Node(way.Name.ToString() ?? "Way", Kit.Panel("card/common"), touch)
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(6f, 56f, 6f, 6f),
            new Node("Picture", Kit.Icon(way.Picture)).Filling(22f, 70f, 22f, 18f),
            new Node("Name", name).AlongBottom(58f, 8f, 10f, 10f),
            new Node("Next", Kit.Icon(Kit.OnwardSign)).Sized(34f, 34f).At(TextAnchor.UpperRight, -8f, -8f).AtReadingSide(),
        }.Fixed(Width, Height);
    }
}
