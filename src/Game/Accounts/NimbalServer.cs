using System.Collections;

namespace Brambleholt.Accounts;

/// <summary>The accounts' server as the game knows it. Parks come and go; it stays as long as the program runs.</summary>
public sealed class NimbalServer : IStorable, IReleasable
{
    private const string AddressKey = "ServerAddress";

    private readonly StorageDictionary _storage;
    private readonly RoutineRunner _routineRunner = new(nameof(NimbalServer));
    private readonly PlayerAccount _account;
    private readonly string _installId;

    public NimbalServer(StorageDictionary storage, Device device, StorageController storageController)
    {
        (_storage, _installId) = (storage, device.User.InstallId);
        ChosenAddress = storage.Get(AddressKey, "");
        API = new NimbalBackendInstance(() => Address);
        _account = new PlayerAccount(storage.GetStorageDict("NimbalAccountStorage"));
        AuthenticationController = new NimbalAuthenticationController(device.Settings, API, _account, _routineRunner);
        CloudStorage = new NimbalCloudStorage(storage.GetStorageDict("CloudStorage"), this, _routineRunner, storageController, device.User.InstallId);
        IslandsVisiting = new NimbalIslandVisiting(storage.GetStorageDict("IslandsVisiting"), this, _routineRunner);
        // Another account may have no park yet, or an older one.
        API.UsersAPI.AuthenticatingStateChangedEvent += IslandsVisiting.SetChanged;
    }

    public NimbalBackendInstance API { get; }

    public NimbalAuthenticationController AuthenticationController { get; }

    public NimbalCloudStorage CloudStorage { get; }

    public NimbalIslandVisiting IslandsVisiting { get; }

    /// <summary>A friend's, where whoever publishes the game has none.</summary>
    public string ChosenAddress { get; private set; }

    /// <summary>Null as long as nobody has named a server: then nothing is ever sent.</summary>
    public string? Address => ServerAddress.Complete(PublisherAddresses.Server) ?? ServerAddress.Complete(ChosenAddress);

    public bool MayChooseAddress => PublisherAddresses.Server is null;

    public bool IsAuthenticated => API.IsAuthenticated;

    /// <summary>With which the player signs in.</summary>
    public string AccountName => _account.Username;

    public string UserId => API.Credentials.Account?.UserId ?? "";

    /// <returns>Whether it is an address that keeps secrets.</returns>
    public bool ChooseAddress(string typed)
    {
        if (ServerAddress.Complete(typed) is null) return false;
        ChosenAddress = typed.Trim();
        return true;
    }

    /// <summary>
    /// With all that the server knows of this installation beside the account. That goes first: as long as the player is signed in, he
    /// can try again what has failed.
    /// </summary>
    public void DeleteAccount(Action onSuccess, Action onError)
    {
        if (Address is not { } address) onError();
        else _routineRunner.SendWebRequest(new WebCall("POST", $"{address}/forget") { Form = [new("player", _installId)] }, forgotten =>
        {
            if (forgotten.Result != WebResult.Success)
            {
                onError();
                return;
            }

            API.UsersAPI.DeleteAccount(
                _ =>
                {
                    AuthenticationController.SignOut();
                    onSuccess();
                },
                error =>
                {
                    error.LogErrorResponse(nameof(NimbalServer), "Failed to delete the account");
                    onError();
                });
        });
    }

    /// <summary>The program ends after one more save, whose copies go out without waiting for anybody.</summary>
    public void Leave() => API.Webservice.IsLeaving = true;

    /// <summary>A large park takes longer to pack than a frame may: that happens beside the game, as long as there are frames.</summary>
    public void SendPacked(Func<string> getText, Action<string> send)
    {
        if (API.Webservice.IsLeaving) send(NimbalStringCompression.Pack(getText()));
        else _routineRunner.StartRoutine(PackAside(getText, send));
    }

    public void Release()
    {
        API.Release();
        _routineRunner.Release();
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(AddressKey, ChosenAddress);
        _storage.Set("NimbalAccountStorage", _account);
        _storage.Set("CloudStorage", CloudStorage);
        _storage.Set("IslandsVisiting", IslandsVisiting);
        return _storage;
    }

    private static IEnumerator PackAside(Func<string> getText, Action<string> send)
    {
        var packing = Task.Run(() => NimbalStringCompression.Pack(getText()));
        while (!packing.IsCompleted) yield return null;
        send(packing.Result);
    }
}
