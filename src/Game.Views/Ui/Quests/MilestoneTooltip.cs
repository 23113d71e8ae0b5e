namespace Brambleholt.Ui;

/// <summary>Says what a gift to come will hold, and how many days that takes.</summary>
public sealed class MilestoneTooltip : BaseMultiTargetTooltipView
{
    private const float Width = 380f;

    private readonly OMBText _days = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly Node _gifts = Kit.Row("Gifts", 8f);

    public static MilestoneTooltip Build()
    {
        var panel = new Node("Panel", Kit.Panel("tooltip")).Sized(Width, 108f).At(TextAnchor.LowerCenter, 0f, 62f);
        var tooltip = new MilestoneTooltip
        {
            Canvas = new Canvas(),
            ShowTweener = new Tweener { Tracks = [new TransformScaleTweenerTrack { Component = panel, From = Vector3.Zero, To = Vector3.One, Duration = 0.2f }] },
        };
        panel.With(new Node("Days", tooltip._days).AlongTop(32f, 12f, 14f, 14f), tooltip._gifts.AlongBottom(44f, 14f, 12f, 12f));
        _ = new Node("Tooltip", tooltip.Canvas, tooltip, tooltip.ShowTweener) { panel }.Sized(0f, 0f);
        return tooltip;
    }

    public void Show(Node pin, DailyGift gift, int today) => Toggle(pin, () =>
    {
        var days = gift.Day - today;
        _days.LocalizedString = Localization.Format(Localization.PluralKey("days_to_go", days), Localization.Integer(days));
        foreach (var old in _gifts.Children.ToArray()) old.Destroy();
        foreach (var item in RewardRow.BuildAll(gift.Reward, Width - 40f)) _gifts.Add(item);
    });
}
