/*
 * Holds a set of requests and the union of their flags. Each change of the set updates the union
 * and passes it on to the registered handlers, and a handler that registers later is switched off
 * at once if the union covers it.
 */
namespace Brambleholt.Ui;

/// <summary>Keeps the requests to switch input off, and tells every part of the input what they come to.</summary>
public sealed class InputDisableRequestHandler : Component
{
    private readonly List<IInputHandler> _inputHandlers = [];
    private readonly HashSet<InputDisableRequest> _requests = [];
    private InputHandlerFlags _currentFlags;

    public void RequestDisableInput(InputDisableRequest request)
    {
        if (_requests.Add(request)) UpdateCurrentFlags(_currentFlags | request.Flags);
    }

    public void RequestEnableInput(InputDisableRequest request)
    {
        // Flags can't just be cleared, as another request may still hold them, so the union is
        // built anew.
        if (_requests.Remove(request)) UpdateCurrentFlags(DetermineCurrentFlags());
    }

    public void RegisterInputHandler(IInputHandler inputHandler)
    {
        _inputHandlers.Add(inputHandler);
        if (IsBlocked(inputHandler)) inputHandler.DisableInput();
    }

    /// <summary>Whoever leaves is switched on again.</summary>
    public void UnregisterInputHandler(IInputHandler inputHandler)
    {
        _inputHandlers.Remove(inputHandler);
        inputHandler.EnableInput();
    }

    private void UpdateCurrentFlags(InputHandlerFlags flags)
    {
        _currentFlags = flags;
        // Loops over a copy, so a handler may register or unregister while it is told.
        foreach (var inputHandler in _inputHandlers.ToArray())
        {
            if (IsBlocked(inputHandler)) inputHandler.DisableInput();
            else inputHandler.EnableInput();
        }
    }

    private InputHandlerFlags DetermineCurrentFlags() =>
        _requests.Aggregate(InputHandlerFlags.None, static (flags, request) => flags | request.Flags);

    /// <summary>
    /// A handler with flags 7 stays on while only 3 is blocked, since 4 is left over.
    /// </summary>
    private bool IsBlocked(IInputHandler inputHandler) => (inputHandler.Flags & ~_currentFlags) == 0;
}
