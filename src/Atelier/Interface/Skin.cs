namespace Atelier.Interface;

/// <summary>The colours of something to press: face from top to bottom, the lip below it, and the line around it.</summary>
internal sealed record Skin(string Name, string Top, string Bottom, string Lip, string Edge)
{
    public static readonly Skin Green = new("green", "#A6E84F", "#55B62B", "#36851B", "#1F5210");
    public static readonly Skin Gold = new("gold", "#FFE062", "#FFAF1E", "#CF7A0C", "#7A4205");
    public static readonly Skin Blue = new("blue", "#6FD6FF", "#2E9CEE", "#1B6BB8", "#0E3E70");
    public static readonly Skin Red = new("red", "#FF9180", "#EC4639", "#B02A24", "#6B1512");
    public static readonly Skin Beige = new("beige", "#FFFBEF", "#FFE9C4", "#E0BD8A", "#8A5A33");
    public static readonly Skin Purple = new("purple", "#D3A2FF", "#9557E0", "#6A35AE", "#3D1A6B");
    public static readonly Skin Grey = new("grey", "#EDE7DF", "#BDB4A9", "#8F867C", "#5C544C");

    public static readonly IReadOnlyList<Skin> All = [Green, Gold, Blue, Red, Beige, Purple, Grey];
}
