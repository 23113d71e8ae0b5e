/*
 * Gives each swimmer that the waterfront's life holds when Initialize is called a node of its own,
 * whose SwimmerView then moves it and turns its picture in every frame.
 */
namespace Brambleholt.Presentation;

/// <summary>Shows boats and ducks.</summary>
public sealed class WaterfrontLifeView : Component
{
    private const int Sides = 16;

    private static readonly IReadOnlyList<Sprite>[] Boats = [GetSides("boat/coral"), GetSides("boat/teal")];
    private static readonly IReadOnlyList<Sprite> Duck = GetSides("duck");
    private static readonly IReadOnlyList<Sprite> Duckling = GetSides("duckling");

    public void Initialize(WaterfrontLife waterfrontLife)
    {
        for (var i = 0; i < waterfrontLife.Swimmers.Count; i++) Show(waterfrontLife.Swimmers[i], i);
    }

    private static IReadOnlyList<Sprite> GetSides(string name) => [.. Enumerable.Range(0, Sides).Select(side => Sprites.Get($"life/{name}#{side}"))];

    private void Show(Swimmer swimmer, int number)
    {
        var isBoat = swimmer.Kind == SwimmerKind.Boat;
        // The number counts ducks too: boats at places 0 and 2 are both coral, one at 3 is teal.
        var sides = isBoat ? Boats[number % Boats.Length] : swimmer.Kind == SwimmerKind.Duck ? Duck : Duckling;
        var view = new SwimmerView(swimmer, sides) { Swell = isBoat ? 1.6f : 0.7f };
        Node.Add(new Node("Swimmer", view.Before, view.Renderer, view));
    }
}
