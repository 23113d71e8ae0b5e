using System.Collections;

namespace Brambleholt.Accounts;

/// <summary>
/// Keeps the player signed in as long as he wants to be: who started without a connection, or whose session has ended, is signed
/// in again by himself.
/// </summary>
public sealed class NimbalAuthenticationController
{
    private const float RetrySeconds = 30f;

    private readonly Settings _settings;
    private readonly NimbalBackendInstance _instance;
    private readonly PlayerAccount _account;
    private readonly RoutineRunner _routineRunner;

    public NimbalAuthenticationController(Settings settings, NimbalBackendInstance instance, PlayerAccount account, RoutineRunner routineRunner)
    {
        (_settings, _instance, _account, _routineRunner) = (settings, instance, account, routineRunner);
        routineRunner.StartRoutine(StaySignedIn());
    }

    /// <summary>The player wants to be signed in.</summary>
    public bool AuthenticationAllowed => _settings.SocialAuthenticationAllowed;

    public bool HasConnectionFailure => AuthenticationAllowed && !_instance.IsAuthenticated;

    /// <param name="password">As it was typed.</param>
    public void AuthenticateUserName(string username, string password, Action<UserAuthenticateUsernamePasswordResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        _routineRunner.StartRoutine(WithStretched(username, password, stretched => SignIn(username, stretched, onSuccess, onError)));

    /// <summary>And signs the new player in.</summary>
    public void RegisterUsernamePassword(string username, string password, Action<UserAuthenticateUsernamePasswordResponse>? onSuccess, Action<NimbalErrorResponse>? onError) =>
        _routineRunner.StartRoutine(WithStretched(username, password, stretched =>
            _instance.UsersAPI.RegisterAccountWithUsernamePassword(username, stretched, _ => SignIn(username, stretched, onSuccess, onError), onError)));

    /// <summary>Here the player stays who he is; the account's friends and games wait for him.</summary>
    public void SignOut()
    {
        _settings.ToggleSocialAuthenticationAllowed(false);
        _account.Forget();
        _instance.UsersAPI.Logout();
    }

    private static IEnumerator WithStretched(string username, string password, Action<string> then)
    {
        var stretching = Task.Run(() => PlayerAccount.Stretch(username, password));
        while (!stretching.IsCompleted) yield return null;
        then(stretching.Result);
    }

    private void SignIn(
        string username,
        string stretched,
        Action<UserAuthenticateUsernamePasswordResponse>? onSuccess,
        Action<NimbalErrorResponse>? onError) => _instance.UsersAPI.Authenticate(
        username,
        stretched,
        reply =>
        {
            _account.Remember(username, stretched);
            _settings.ToggleSocialAuthenticationAllowed(true);
            Analytics.Login();
            onSuccess?.Invoke(reply);
        },
        onError);

    private IEnumerator StaySignedIn()
    {
        while (true)
        {
            if (HasConnectionFailure && _account.IsKnown && !_instance.UsersAPI.IsAuthenticating)
                _instance.UsersAPI.Authenticate(_account.Username, _account.Password, null, OnRefused);
            for (var until = Clock.Time + RetrySeconds; Clock.Time < until;) yield return null;
        }
    }

    private void OnRefused(NimbalErrorResponse error)
    {
        error.LogErrorResponse(nameof(NimbalAuthenticationController), "Failed to sign in again");
        // The password was changed elsewhere, or the account is gone: only the player can help.
        if (error.ErrorCode is NimbalAPIResponseCode.InvalidCredential or NimbalAPIResponseCode.AccountNotFound) SignOut();
    }
}
