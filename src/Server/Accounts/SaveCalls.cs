using Brambleholt.Server.Calls;

namespace Brambleholt.Server.Accounts;

/// <summary>Each account's game. The server never looks into it.</summary>
internal static class SaveCalls
{
    private const int LongestTries = 1000;
    private const int MostComputers = 20;

    public static void Map(CallMap calls)
    {
        calls.MapQuestion("cloudsaving/v4/getCloudSaveMetadata", static call => Read(call, withPayload: false));
        calls.Map("cloudsaving/v4/getCloudSave", HandOut);
        calls.Map("cloudsaving/v4/updateCloudSave", Write, largestBody: ParkServer.LargestPark);
    }

    /// <summary>Whoever takes it has this state from now on.</summary>
    private static NimbalGetCloudStorageResponse HandOut(Call call)
    {
        var reply = Read(call, withPayload: true);
        if (reply.CloudSaveData is { } save && call.Optional("deviceId") is { } device)
            call.Work.Run($"UPDATE save SET computers = {Note(ListComputers(call), device, save.SaveStateGuid)} WHERE account = {call.Account} AND state = {save.SaveStateGuid}");
        return reply;
    }

    private static NimbalGetCloudStorageResponse Read(Call call, bool withPayload)
    {
        var device = call.Optional("deviceId");
        var shared = ListComputers(call).Find(known => known.Device == device)?.State ?? "";
        var save = call.Work.First(
            $"SELECT guid, state, device, version, save.level, pushed, payload, name FROM save JOIN account ON id = account WHERE account = {call.Account}",
            row => new NimbalCloudSaveData
            {
                GameId = GameAddress.GameID,
                OwnerMasterAccountId = call.Account,
                SaveGuid = row.GetString(0),
                SaveStateGuid = row.GetString(1),
                LastPushedDeviceId = row.GetString(2),
                GameVersion = row.GetString(3),
                PlayerLevel = row.GetInt32(4),
                PushedTimeStampMillis = row.GetInt64(5),
                GamePayloadBase64 = withPayload ? Convert.ToBase64String((byte[])row[6]) : "",
                DisplayName = row.GetString(7),
                SharedStateGuid = shared,
            });
        return new NimbalGetCloudStorageResponse
        {
            ResponseCode = save is null ? NimbalAPIResponseCode.CloudStorageNotFound : NimbalAPIResponseCode.OK,
            CloudSaveData = save,
        };
    }

    /// <summary>
    /// A computer may replace what it has seen here, and what it has sent itself without hearing an answer. Who hasn't seen what another
    /// has stored since replaces nothing: his player is asked first. Copied games share a computer's number, so that number says nothing.
    /// </summary>
    private static NimbalBaseAPIResponse Write(Call call)
    {
        var known = $"{call.Optional("deviceLastPushedSaveStateGuid")},{call.Optional("deviceTriedSaveStateGuids", LongestTries)}".Split(',');
        var stored = call.Work.First($"SELECT state FROM save WHERE account = {call.Account}", static row => row.GetString(0)) ?? "";
        var (guid, state, version, level) = (call.Text("saveGuid"), call.Text("saveStateGuid"), call.Text("gameVersion"), call.Number("playerLevel", 1, 10_000));
        var (device, pushed, payload) = (call.Text("deviceId"), call.Number("pushedMillis"), call.Bytes("saveGameBlob"));
        var computers = ListComputers(call);
        // His player has preferred another game to the one that was here: nobody else's lives on in it, so nobody else follows unasked.
        if (computers.Find(known => known.Device == device)?.State != stored) computers.Clear();
        var written = known.Contains(stored) || stored.Length == 0
            ? call.Work.Run($"""
                INSERT INTO save (account, guid, state, device, version, level, pushed, payload, computers)
                VALUES ({call.Account}, {guid}, {state}, {device}, {version}, {level}, {pushed}, {payload}, {Note(computers, device, state)})
                ON CONFLICT (account) DO UPDATE SET guid = excluded.guid, state = excluded.state, device = excluded.device, version = excluded.version, level = excluded.level,
                    pushed = excluded.pushed, payload = excluded.payload, computers = excluded.computers
                WHERE save.state = {stored}
                """)
            : 0;
        return written == 1 ? new NimbalBaseAPIResponse() : throw new Refusal(NimbalAPIResponseCode.CloudStorageError, "Another computer has stored something newer.");
    }

    /// <summary>Whose game is still as it was here last, nothing is lost there when a newer one takes its place.</summary>
    private static string Note(IEnumerable<Computer> computers, string device, string state) =>
        OnlineJson.Write(computers.Where(known => known.Device != device).Prepend(new Computer(device, state)).Take(MostComputers).ToList());

    private static List<Computer> ListComputers(Call call) =>
        OnlineJson.Read<List<Computer>>(call.Work.First($"SELECT computers FROM save WHERE account = {call.Account}", static row => row.GetString(0)) ?? "[]")!;

    /// <param name="State">That it has last stored here, or taken from here.</param>
    private sealed record Computer(string Device, string State);
}
