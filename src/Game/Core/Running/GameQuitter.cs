/*
 * Holds one open question at a time: a request raises the event once, further ones are ignored
 * until DenyRequest or AcceptRequest clears the flag, and only accepting quits.
 */
namespace Brambleholt.Core;

/// <summary>Somebody wants to leave the game, and is asked first.</summary>
public sealed class GameQuitter
{
    public event Action? RequestQuitGameEvent;

    public bool HasQuitGameRequest { get; private set; }

    public void RequestQuitGame()
    {
        if (HasQuitGameRequest) return;
        HasQuitGameRequest = true;
        RequestQuitGameEvent?.Invoke();
    }

    public void DenyRequest() => HasQuitGameRequest = false;

    public void AcceptRequest()
    {
        HasQuitGameRequest = false;
        App.Quit();
    }
}
