/*
 * Checks how a node's place within its parent and its place in the world are turned into each
 * other, and how a box gets its size and centre from the box around it. The nodes stand alone,
 * without an app or a frame, so each value must be right as soon as it is read.
 */
namespace Engine.Tests;

public class PlacementTests
{
    [Fact]
    public void A_node_keeps_its_place_in_the_world_only_when_asked()
    {
        var parent = new Node("parent") { LocalPosition = new Vector3(10f, 0f, 0f), LocalScale = new Vector3(2f, 2f, 1f) };
        var child = new Node("child") { LocalPosition = new Vector3(1f, 1f, 0f) };
        child.SetParent(parent);
        Assert.Equal(new Vector3(12f, 2f, 0f), child.Position);

        var other = new Node("other") { LocalPosition = new Vector3(-4f, 0f, 0f) };
        // The world place stays at 12, so the local one is worked out anew: 12 - (-4) = 16.
        child.SetParent(other, keepWorld: true);
        Assert.Equal(new Vector3(12f, 2f, 0f), child.Position);
        Assert.Equal(new Vector3(16f, 2f, 0f), child.LocalPosition);
    }

    [Fact]
    public void What_is_placed_in_a_window_of_no_size_yet_is_there_when_it_has_grown()
    {
        var (window, child) = (new Node("window") { LocalPosition = new Vector3(10f, 0f, 0f), LocalScale = Vector3.Zero }, new Node("child"));
        child.SetParent(window, keepWorld: true);
        // A scale of zero can't be divided out again, so no local place could give (3, 4). The
        // child has to end up at the window's own origin, not at something infinite.
        child.Position = new Vector3(3f, 4f, 0f);
        window.LocalScale = Vector3.One;
        Assert.Equal(window.Position, child.Position);
    }

    [Fact]
    public void A_box_follows_its_anchors()
    {
        var screen = new Node("screen").RequireBox();
        screen.SizeDelta = new Vector2(1000f, 600f);
        var node = new Node("panel");
        var box = node.RequireBox();
        screen.Node.Add(node);

        box.Stretch(new Insets(10f, 20f, 30f, 40f));
        // The insets take 10 + 30 from the width and 20 + 40 from the height. The centre moves by
        // half their difference: (10 - 30) / 2 and (20 - 40) / 2.
        Assert.Equal(new Vector2(960f, 540f), box.Size);
        Assert.Equal(new Vector3(-10f, -10f, 0f), node.LocalPosition);

        box.SetInsetFromEdge(Edge.Right, 50f, 200f);
        Assert.Equal(200f, box.Size.X);
        Assert.Equal(500f - 50f - 100f, node.LocalPosition.X);

        screen.SizeDelta = new Vector2(1200f, 600f);
        // The box is tied to the right edge, which has moved from 500 to 600, so it goes along
        // without being set again.
        Assert.Equal(600f - 50f - 100f, node.Position.X);
    }
}
