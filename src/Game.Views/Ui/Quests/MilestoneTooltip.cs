namespace Brambleholt.Ui;

/// <summary>Says what a gift to come will hold, and when that is.</summary>
public sealed class MilestoneTooltip : BaseMultiTargetTooltipView
{
    private const float Width = 380f;

    private readonly OMBText _when = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly Node _gifts = Kit.Row("Gifts", 8f);

    /// <param name="aside">Towards where one begins to read, for a gift that stands at the edge.</param>
    /// <param name="above">From the gift's middle; below it if negative.</param>
    public static MilestoneTooltip Build(float aside = 0f, float above = 62f)
    {
        var panel = new Node("Panel", Kit.Panel("tooltip")).Sized(Width, 108f).At(TextAnchor.LowerCenter, -aside, above).AtReadingSide();
        var tooltip = new MilestoneTooltip
        {
            Canvas = new Canvas(),
            ShowTweener = new Tweener { Tracks = [new TransformScaleTweenerTrack { Component = panel, From = Vector3.Zero, To = Vector3.One, Duration = 0.2f }] },
        };
        panel.With(new Node("When", tooltip._when).AlongTop(32f, 12f, 14f, 14f), tooltip._gifts.AlongBottom(44f, 14f, 12f, 12f));
        _ = new Node("Tooltip", tooltip.Canvas, tooltip, tooltip.ShowTweener) { panel }.Sized(0f, 0f);
        return tooltip;
    }

    public void Show(Node pin, ILocalizedString when, Reward gift) => Toggle(pin, () =>
    {
        _when.LocalizedString = when;
        foreach (var old in _gifts.Children.ToArray()) old.Destroy();
        foreach (var item in RewardRow.BuildAll(gift, Width - 40f)) _gifts.Add(item);
    });
}
