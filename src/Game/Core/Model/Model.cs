namespace Brambleholt.Core;

/// <summary>
/// Everything that the game keeps, in memory and on the disk: the device, what outlives parks, and the park that is played.
/// It writes itself whenever the storage controller saves.
/// </summary>
public sealed class Model
{
    private bool _hasQuit;

    public Model()
    {
        StorageController = new StorageController(PlayerFolder.Files, Clock.Device);
        Device = StorageController.Load(StorageController.DeviceRootKey, () => new Device(StorageController.DeviceRoot));
        Forever = StorageController.Load(StorageController.ForeverRootKey, () => new Forever(StorageController, Device));
        GameQuitter = new GameQuitter();
    }

    public StorageController StorageController { get; }

    public Device Device { get; }

    public Forever Forever { get; }

    /// <summary>None until it has been started.</summary>
    public Game? Game { get; private set; }

    public GameQuitter GameQuitter { get; }

    public Game StartGame()
    {
        StopGame();
        Game = StorageController.Load(StorageController.CloudStorageRootKey, MakeGame);
        // Only a park that is complete may be saved.
        StorageController.SerializeEvent += OnSerialize;
        StorageController.SerializedEvent += OnSerialized;
        if (Forever.Server is { } server)
        {
            server.API.UsersAPI.AuthenticatingStateChangedEvent += ShowPark;
            if (server.CloudStorage.IsDue) StorageController.SaveSoon();
        }

        return Game;
    }

    public void StopGame()
    {
        if (Game is null) return;
        StorageController.SerializeEvent -= OnSerialize;
        StorageController.SerializedEvent -= OnSerialized;
        if (Forever.Server is { } server) server.API.UsersAPI.AuthenticatingStateChangedEvent -= ShowPark;
        Game.Release();
        Game = null;
    }

    public void ApplicationPaused(bool paused)
    {
        var breadcrumb = PluginBreadcrumbs.AddBreadcrumb(paused ? "app_to_background" : "app_from_background");
        Device.ApplicationPaused(paused);
        if (paused) StorageController.Save(SaveContext.PauseGame);
        else
        {
            UserProperties.ForceSetAllUserProperties();
            Game?.AppOpenAdsManager.ApplicationReturned();
            // He may have played elsewhere meanwhile.
            Forever.Server?.CloudStorage.Pull();
        }

        breadcrumb.Complete();
    }

    /// <summary>Once: between two scenes both may tell.</summary>
    public void ApplicationQuit()
    {
        if (_hasQuit) return;
        _hasQuit = true;
        Game?.EngagementTracker.Tell();
        Forever.Server?.Leave();
        StorageController.Save(SaveContext.QuitGame);
        Game?.LocalNotificationManager.ApplicationQuit();
        Release();
    }

    public void Release()
    {
        StopGame();
        Forever.Release();
        Device.Release();
    }

    /// <summary>Numbers from afar that make no sense cost nobody his park.</summary>
    private Game MakeGame()
    {
        try
        {
            return new Game(StorageController, Device, Forever);
        }
        catch (Exception exception) when (exception is not NewerSaveException && Forever.News?.ForgetNumbers() == true)
        {
            Log.Warning($"The park can't be made with the server's numbers: {exception.Message}");
            return new Game(StorageController, Device, Forever);
        }
    }

    private void OnSerialize(SaveContext saveContext)
    {
        Device.Serialize();
        Forever.Serialize();
        Game!.Serialize();
    }

    /// <summary>What is safe here goes to the server, if the player has one.</summary>
    private void OnSerialized(SaveContext saveContext)
    {
        if (Game is not { } game || Forever.Server is not { } server) return;
        server.CloudStorage.TryPush(saveContext, game.GameState.Level);
        if (saveContext is SaveContext.PauseGame or SaveContext.QuitGame) server.IslandsVisiting.SetChanged();
        ShowPark();
    }

    /// <summary>As soon as the player is signed in, and whenever visitors would see something new.</summary>
    private void ShowPark()
    {
        if (Game is { } game) Forever.Server?.IslandsVisiting.TryPush(game.GameState.Level, () => VisitingLook.WriteIslands(game.IslandsManager));
    }
}
