namespace Brambleholt.Accounts;

/// <summary>The game that the account keeps at the server.</summary>
public sealed class NimbalCloudSavingAPI(NimbalWebservice webservice)
{
    private const string BaseUrl = "cloudsaving/v4";

    public void GetCloudStorageMetadata(string deviceId, Action<NimbalGetCloudStorageResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall($"{BaseUrl}/getCloudSaveMetadata", new StringDictionaryBuilder().SetString("deviceId", deviceId), onSuccess, onError);

    public void GetCloudStorage(string deviceId, Action<NimbalGetCloudStorageResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall($"{BaseUrl}/getCloudSave", new StringDictionaryBuilder().SetString("deviceId", deviceId), onSuccess, onError);

    /// <param name="save">Its payload packed.</param>
    /// <param name="lastSeenState">The state that this computer last stored or took from there: if another has stored something since, nothing is replaced.</param>
    /// <param name="triedStates">Those that it has sent since without hearing whether they have arrived.</param>
    public void PushCloudStorage(
        NimbalCloudSaveData save,
        string lastSeenState,
        IEnumerable<string> triedStates,
        Action<NimbalBaseAPIResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError) =>
        webservice.MakeAuthenticatedAPICall(
            $"{BaseUrl}/updateCloudSave",
            new StringDictionaryBuilder()
                .SetString("saveGameBlob", save.GamePayloadBase64)
                .SetString("gameVersion", save.GameVersion)
                .SetLong("pushedMillis", save.PushedTimeStampMillis)
                .SetString("saveStateGuid", save.SaveStateGuid)
                .SetString("saveGuid", save.SaveGuid)
                .SetString("deviceId", save.LastPushedDeviceId)
                .SetLong("playerLevel", save.PlayerLevel)
                .SetString("deviceLastPushedSaveStateGuid", lastSeenState)
                .SetString("deviceTriedSaveStateGuids", string.Join(',', triedStates)),
            onSuccess,
            onError);
}
