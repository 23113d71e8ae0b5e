namespace Brambleholt.Ui;

/// <summary>A row that begins where the player begins to read.</summary>
public sealed class CultureHorizontalLayoutGroup : Row
{
    protected override void ArrangeChildren(Axis axis)
    {
        Reversed = Localization.ReadsFromRight;
        base.ArrangeChildren(axis);
    }
}

public sealed class ReverseHorizontalLayoutGroup : Row
{
    public ReverseHorizontalLayoutGroup() => Reversed = true;
}

public sealed class ReverseVerticalLayoutGroup : Column
{
    public ReverseVerticalLayoutGroup() => Reversed = true;
}
