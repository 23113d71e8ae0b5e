namespace Engine.Ui;

/// <summary>
/// Says how much room its node would like along an axis; a negative number is no opinion. Of several on one node the one
/// with the highest priority that has an opinion counts.
/// </summary>
public interface ILayoutElement
{
    float GetMinimum(Axis axis);

    float GetPreferred(Axis axis);

    /// <summary>Its share of room that nobody asked for.</summary>
    float GetFlexible(Axis axis);

    int LayoutPriority { get; }
}

/// <summary>Sets the size of its own box, or place and size of the boxes below it.</summary>
public interface ILayoutController
{
    void Arrange(Axis axis);
}
