/*
 * Keeps the player's public profile on the server up to date and holds the profiles of others that
 * have been fetched. Changes only set a flag; a routine looks at it every ten seconds, gathers the
 * data from the contributors and pushes it. Ids to fetch collect in a set, which TryPull empties
 * into one request. Push and pull share IsSyncing, so one waits while the other is under way.
 * Without a server nothing is pushed or pulled.
 */
using System.Collections;

namespace Brambleholt.Friends;

/// <summary>The player among others: his face, his friends, and what everybody shows of himself.</summary>
public sealed class SocialManager : IStorable, IReleasable
{
    /// <summary>
    /// The least time between two rounds, and so between two pushes: several changes within it go
    /// out as one.
    /// </summary>
    private const float PushSeconds = 10f;

    private readonly StorageDictionary _storage;
    private readonly NimbalServer? _server;
    private readonly AboutYouData _aboutYouData;
    private readonly GameState _gameState;
    private readonly SocialStats _stats;
    private readonly IReadOnlyList<IHaveProfileData> _contributors;
    private readonly Dictionary<string, ProfileData> _profiles = [];

    /// <summary>Whose profile is wanted, and not there yet.</summary>
    private readonly HashSet<string> _wanted = [];

    private bool _isSyncing;
    /// <summary>
    /// True from the start, so the profile is sent once in a session even if nothing changes.
    /// </summary>
    private bool _shouldPushProfile = true;

    public SocialManager(
        StorageDictionary storage, NimbalServer? server, PopupManager popupManager, Properties properties, AboutYouData aboutYouData, GameState gameState, GameStats gameStats,
        IslandsManager islandsManager, RoutineRunner routineRunner)
    {
        (_storage, _server, _aboutYouData, _gameState, _stats) = (storage, server, aboutYouData, gameState, gameStats.SocialStats);
        Avatars = new Avatars(storage.GetStorageDict(nameof(Avatars)), properties.AvatarsProperties, gameState, gameStats.SocialStats);
        FriendsModule = new FriendsModule(storage.GetStorageDict(nameof(FriendsModule)), server, popupManager, properties, gameState, gameStats.SocialStats);
        _contributors = [Avatars, new ParkProfile(islandsManager, gameState, gameStats)];
        foreach (var contributor in _contributors) contributor.ProfileDataChangedEvent += OnProfileDataChanged;
        aboutYouData.PlayerNameSetEvent += OnProfileDataChanged;
        FriendsModule.FriendsPulledEvent += PullGameProfiles;
        // Without a server the routine never starts and _profiles stays empty, so each lookup
        // gives an empty profile.
        if (server is null) return;
        server.API.UsersAPI.AuthenticatingStateChangedEvent += OnProfileDataChanged;
        routineRunner.StartRoutine(KeepUpToDate());
    }

    /// <summary>Somebody's profile is there, or on its way.</summary>
    public event Action? SyncingChangedEvent;

    public Avatars Avatars { get; }

    public FriendsModule FriendsModule { get; }

    public bool IsSyncing
    {
        get => _isSyncing;
        private set
        {
            // Set before the event is raised, so that listeners who read IsSyncing see the new
            // state.
            _isSyncing = value;
            SyncingChangedEvent?.Invoke();
        }
    }

    /// <summary>Empty as long as nothing is known of him.</summary>
    public ProfileData GetProfileData(string userId) => _profiles.GetValueOrDefault(userId) ?? new ProfileData(null);

    /// <summary>Null for who isn't signed in.</summary>
    public ProfileData? GetOwnProfileData() => _server is { IsAuthenticated: true } ? GetProfileData(_server.UserId) : null;

    public void PullOwnGameProfile()
    {
        if (_server is { IsAuthenticated: true }) PullGameProfiles([_server.UserId]);
    }

    /// <summary>Asked for as soon as nothing else is: nobody stays without a face because two lists came at once.</summary>
    public void PullGameProfiles(IReadOnlyList<string> userIds)
    {
        // The sample friend's park is built from a local plan, so his id is kept out of the
        // requests. An id that is wanted twice is asked for once.
        _wanted.UnionWith(userIds.Where(static user => !Friend.IsDummyFriend(user)));
        TryPull();
    }

    public void Release()
    {
        FriendsModule.Release();
        _aboutYouData.PlayerNameSetEvent -= OnProfileDataChanged;
        if (_server is not null) _server.API.UsersAPI.AuthenticatingStateChangedEvent -= OnProfileDataChanged;
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(nameof(Avatars), Avatars);
        _storage.Set(nameof(FriendsModule), FriendsModule);
        return _storage;
    }

    private void OnProfileDataChanged() => _shouldPushProfile = true;

    private IEnumerator KeepUpToDate()
    {
        while (true)
        {
            // The push has the first turn. If it starts, TryPull returns at once, and those still
            // wanted are fetched together with the own profile after the push succeeds.
            if (_shouldPushProfile) TryPushGameProfile();
            TryPull();
            for (var until = Clock.Time + PushSeconds; Clock.Time < until;) yield return null;
        }
    }

    private void TryPushGameProfile()
    {
        // Returning here leaves the flag set, so a later round tries again once the player is
        // signed in and the cloud storage is chosen.
        if (IsSyncing || _server is not { IsAuthenticated: true, CloudStorage.IsChosen: true }) return;
        (IsSyncing, _shouldPushProfile) = (true, false);
        var data = new StringDictionaryBuilder();
        foreach (var contributor in _contributors) contributor.AddProfileData(data);
        _server.API.GameProfileAPI.UpdateGameProfile(
            _aboutYouData.PlayerName,
            _gameState.Level,
            data,
            keysToRemove: null,
            _ =>
            {
                // The flag was cleared before sending and isn't touched here: a change made while
                // the request was under way stays marked for the next round. IsSyncing must be
                // false before the pull, or that would return without asking.
                IsSyncing = false;
                PullOwnGameProfile();
            },
            error =>
            {
                // The data didn't arrive, so a later round gathers it anew and sends it again.
                _shouldPushProfile = true;
                OnSyncProfileError(error);
            });
    }

    private void TryPull()
    {
        if (IsSyncing || _wanted.Count == 0 || _server is not { IsAuthenticated: true }) return;
        // Copied before the set is cleared. Ids that are asked for during the request then gather
        // in the empty set for the next one.
        string[] users = [.. _wanted];
        _wanted.Clear();
        IsSyncing = true;
        _server.API.GameProfileAPI.GetProfileDataForUsers(
            users,
            ProfileData.Keys,
            reply =>
            {
                foreach (var profile in reply.GameProfiles) _profiles[profile.UserId] = new ProfileData(profile);
                // Looks in the cache, not only in this reply, so the own likes may come from an
                // earlier pull. A missing or unreadable amount counts as 0.
                if (_profiles.GetValueOrDefault(_server.UserId) is { } own) _stats.UpdateLikesReceived(own.GetInt(LikeRegistrar.LikeAmountKey, 0));
                IsSyncing = false;
                // Fetches whoever was asked for in the meantime without waiting for the next
                // round. It ends when the set is empty.
                TryPull();
            },
            OnSyncProfileError);
    }

    private void OnSyncProfileError(NimbalErrorResponse error)
    {
        error.LogErrorResponse(nameof(SocialManager), "Failed to sync profile");
        // Both push and pull end here when they fail. Without the reset neither would start again.
        IsSyncing = false;
    }
}
