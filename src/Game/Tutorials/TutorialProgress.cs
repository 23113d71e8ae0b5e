namespace Brambleholt.Tutorials;

/// <summary>What the player has learned, and from whom. It is there before the lessons are, for everybody who must know whether the park is open.</summary>
public sealed class TutorialProgress(StorageDictionary storage) : IStorable
{
    private const string TutorialCharacterKey = "TutorialCharacter";

    public event Action<TutorialCharacterType>? TutorialCharacterChangedEvent;

    public TutorialCharacterType TutorialCharacterType { get; private set; } = storage.GetEnum(TutorialCharacterKey, TutorialCharacterType.Unknown);

    public void ChooseTutorialCharacter(TutorialCharacterType type)
    {
        TutorialCharacterType = type;
        TutorialCharacterChangedEvent?.Invoke(type);
    }

    public StorageDictionary Serialize()
    {
        storage.SetEnum(TutorialCharacterKey, TutorialCharacterType);
        return storage;
    }
}
