namespace Brambleholt.Presentation;

/// <summary>Golden and restless while a guest waits, plain while one may still come.</summary>
public sealed class VisitorQuestPendingGridTileIcon : ButtonGridTileIcon
{
    public required Picture Balloon { get; init; }

    public required Tweener HoverTweener { get; init; }

    public void Initialize(bool isAsked, Action onClicked)
    {
        Balloon.Sprite = Sprites.Get(isAsked ? "ui/balloon/gold" : "ui/balloon/white");
        HoverTweener.StopAndReset(resetToEnd: false);
        if (isAsked) HoverTweener.Play();
        Initialize(onClicked);
    }
}
