/*
 * Colours a set of pictures and turns them with one tweener. Toggle switches node and animation
 * together, while StartAnimation and StopAnimation leave the node's state alone.
 */
namespace Brambleholt.Ui;

/// <summary>Rays of light that turn behind something special.</summary>
public sealed class Rays : Component
{
    public required IReadOnlyList<Picture> Images { get; init; }

    public required Tweener Tweener { get; init; }

    public void SetColor(Color color)
    {
        foreach (var image in Images) image.Color = color;
    }

    public void Toggle(bool isActive)
    {
        Node.SetActive(isActive);
        if (isActive) StartAnimation();
        else StopAnimation();
    }

    public void StartAnimation() => Tweener.PlayIfStopped();

    /// <summary>
    /// Goes back to the start of the turn instead of its end.
    /// </summary>
    public void StopAnimation() => Tweener.StopAndReset(resetToEnd: false);
}
