/*
 * Turns taps on two kinds of tile into actions on the land below them. Both find their block
 * through the island's ExpansionManager on each call, so they hold no reference to it and get null
 * without an island. A sign passes the tap on to its block, while a chest opens, offers the land
 * for sale or passes the tap on, depending on the block's state.
 */
namespace Brambleholt.World;

/// <summary>Stands on land that can be bought, and is that land to whoever taps it.</summary>
public sealed class ExpansionSign(StorageDictionary storage, ExpansionSignProperties properties, GridIndex index)
    : GridTile(storage, properties, index), IUnsavedGridObject
{
    public ExpansionBlock? ExpansionBlock => Island?.ExpansionManager.GetBlockForIndex(Area.Index);

    public override bool OnPressed()
    {
        ExpansionBlock?.OnPressed();
        return true;
    }
}

/// <summary>Lies hidden on some land, and opens once the land is the player's.</summary>
public sealed class ExpansionChest(StorageDictionary storage, ExpansionChestProperties properties, GridTileDependencies services, GridIndex index)
    : GridTile(storage, properties, index)
{
    private const string HasBeenShownKey = "HasBeenShown";

    private readonly StorageDictionary _storage = storage;

    public bool HasBeenShown { get; private set; } = storage.Get(HasBeenShownKey, false);

    public ExpansionBlock? ExpansionBlock => Island?.ExpansionManager.GetBlockForIndex(Area.Index);

    public void Shown() => HasBeenShown = true;

    public override bool OnPressed()
    {
        // Without a block the tap is left unhandled, unlike on a sign, which reports it as handled
        // either way.
        if (ExpansionBlock is not { } block) return false;
        if (block.IsUnlocked) Open(block);
        else if (block.State == ExpansionBlockUnlockState.CanUnlock) OfferLand(block);
        else block.OnPressed();
        return true;
    }

    public override StorageDictionary Serialize()
    {
        // Shown changes only the property, so this is where the flag reaches storage.
        _storage.Set(HasBeenShownKey, HasBeenShown);
        return base.Serialize();
    }

    private void Open(ExpansionBlock block)
    {
        services.GameEventSequenceManager.LogExpansionChestOpened();
        services.LandChests.Open(block);
        block.OnChestOpened();
        // Comes last, after the reward has been given out and the block told, as both belong to a
        // chest that still stands.
        Destroy();
    }

    private void OfferLand(ExpansionBlock block)
    {
        var sequence = new PopupSequence();
        // The buy button hands this same sequence to the block, so that whatever the block asks
        // next can join it.
        sequence.AddRequest(new GenericPopupRequest("expansion_chest_locked")
            .SetTexts(Localization.Key("locked"), Localization.Key("expansion_chest_locked"))
            .SetGreenButton(new ButtonSettings(Localization.Key("buy"), () => block.OnPressed(sequence)))
            .SetRedCancelButton()
            .SetIcon(Sprites.Get("building/ExpansionChest")));
        services.PopupManager.RequestSequence(sequence);
    }
}
