/*
 * Makes retirement final once the breeding partner module reports its condition met: a flag is
 * set, a popup is queued and HasRetiredEvent goes out. Serialize writes the flag, and an animal
 * loaded as retired neither subscribes nor announces it again.
 */
namespace Brambleholt.Habitats;

/// <summary>After its last family an animal takes it easy.</summary>
public sealed class AnimalRetiringModule : IStorable
{
    private const string IsRetiredKey = "IsRetired";

    private readonly StorageDictionary _storage;
    private readonly Animal _animal;
    private readonly AnimalBreedingPartnerModule _breedingPartnerModule;
    private readonly PopupManager _popupManager;

    public AnimalRetiringModule(StorageDictionary storage, Animal animal, AnimalBreedingPartnerModule breedingPartnerModule, PopupManager popupManager)
    {
        (_storage, _animal, _breedingPartnerModule, _popupManager) = (storage, animal, breedingPartnerModule, popupManager);
        IsRetired = storage.Get(IsRetiredKey, false);
        if (!IsRetired) breedingPartnerModule.RetireConditionMetEvent += TryRetire;
        // The condition may hold already when the animal is loaded. Nobody can have subscribed to
        // HasRetiredEvent yet, so whoever creates the module must read IsRetired afterwards.
        TryRetire();
    }

    public event Action<Animal>? HasRetiredEvent;

    public bool IsRetired { get; private set; }

    public StorageDictionary Serialize()
    {
        _storage.Set(IsRetiredKey, IsRetired);
        return _storage;
    }

    private void TryRetire()
    {
        if (IsRetired || !_breedingPartnerModule.RetireConditionMet) return;
        // Set before anyone is told, so that a repeated or nested call stops at the guard above.
        IsRetired = true;
        _popupManager.TellLater(new AnimalHasRetiredPopupRequest(_animal));
        HasRetiredEvent?.Invoke(_animal);
    }
}
