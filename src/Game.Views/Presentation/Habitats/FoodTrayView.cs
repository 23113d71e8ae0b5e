namespace Brambleholt.Presentation;

/// <summary>Fills a tray with what the animals of its home eat. While they are hungry, or still on their way, there is nothing in it.</summary>
public sealed class FoodTrayView : Component
{
    private const string Tray = "habitatObject/feedingTray";

    public required SpriteView Picture { get; init; }

    public required HabitatNeedsBuildingModule Needs { get; init; }

    public static string GetPictureName(HabitatNeedsBuildingModule needs) => needs switch
    {
        { IsFulfilled: false } => $"{Tray}/empty",
        { CurrentNeedsType: CurrencyType.Meat } => $"{Tray}/meat",
        { CurrentNeedsType: CurrencyType.Fish } => $"{Tray}/fish",
        _ => Tray,
    };

    protected override void OnCreate()
    {
        Needs.NeedsChangedEvent += Fill;
        Fill();
    }

    protected override void OnDestroy() => Needs.NeedsChangedEvent -= Fill;

    private void Fill() => Picture.Sprite = Sprites.Get(GetPictureName(Needs));
}
