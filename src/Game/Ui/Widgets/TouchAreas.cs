namespace Brambleholt.Ui;

/// <summary>Catches touches and shows nothing.</summary>
public sealed class GraphicRaycastTarget : Graphic
{
    protected override void Fill(Pen pen)
    {
    }
}
