/*
 * Shows one emotion's sprite in a balloon and keeps the warning mark in step with whether that
 * emotion needs help. Build makes the icon without an emotion, and Initialize hands it one
 * together with the click action. From then on HelpStatusChangedEvent calls UpdateWarning, until
 * another emotion takes its place or the icon is destroyed.
 */
namespace Brambleholt.Presentation;

/// <summary>What troubles a guest, over his head. An exclamation mark asks for help.</summary>
public sealed class GuestWalkerEmotionGridTileIcon : ButtonGridTileIcon
{
    private WalkerEmotion? _emotion;

    public override bool ComesBack => true;

    public required Picture EmotionIcon { get; init; }

    public required Node WarningMark { get; init; }

    public static GridTileIcon Build()
    {
        var icon = new GuestWalkerEmotionGridTileIcon
        {
            Priority = 45,
            Tweener = new Tweener(),
            EmotionIcon = Kit.Icon(),
            WarningMark = new Node("Warning", Kit.Icon("ui/sign/alert")),
        };
        GridTileIconTemplates.Finish(icon, Kit.Icon("ui/balloon/white"), 84f, 92f,
        [
            new Node("Emotion", icon.EmotionIcon).Sized(50f, 50f).At(TextAnchor.MiddleCenter, y: 5f),
            icon.WarningMark.Sized(34f, 34f).At(TextAnchor.UpperRight, 4f, 4f),
        ]);
        icon.Node.Box!.AnchoredPosition = new Vector2(0f, -4f);
        GridTileIconTemplates.AddButton(icon);
        return icon;
    }

    public void Initialize(WalkerEmotion emotion, Action onClicked)
    {
        Initialize(onClicked);
        // The same emotion given twice keeps its one subscription; adding it again would run
        // UpdateWarning twice for one change.
        if (_emotion != emotion)
        {
            Forget();
            _emotion = emotion;
            emotion.HelpStatusChangedEvent += UpdateWarning;
        }

        EmotionIcon.Sprite = WalkerEmotionAssetCollection.GetAsset(emotion.EmotionType)?.EmotionSprite;
        UpdateWarning();
    }

    protected override void OnDestroy() => Forget();

    private void Forget()
    {
        if (_emotion is not null) _emotion.HelpStatusChangedEvent -= UpdateWarning;
    }

    /// <summary>
    /// Initialize sets _emotion before it subscribes or calls this, so it isn't null here.
    /// </summary>
    private void UpdateWarning() => WarningMark.SetActive(_emotion!.NeedsHelp);
}
