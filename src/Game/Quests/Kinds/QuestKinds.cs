namespace Brambleholt.Quests;

/// <summary>Every kind of quest. A new one adds its row to the table of its subject.</summary>
public static partial class QuestKinds
{
    private static readonly Dictionary<QuestType, QuestKind> All = new[] { OfBuildings, OfAnimals, OfGuests, OfMoney, OfRides, OfPlayers }
        .SelectMany(table => table()).ToDictionary(row => row.Type, row => row.Kind);

    public static QuestKind? Find(QuestType type) => All.GetValueOrDefault(type);
}
