namespace Brambleholt.Core;

/// <summary>Whether somebody explains the game just now. Others don't interrupt.</summary>
public sealed class LessonStatus
{
    private bool _isActive;

    public event Action? ChangedEvent;

    public bool IsActive
    {
        get => _isActive;
        set
        {
            if (_isActive == value) return;
            _isActive = value;
            ChangedEvent?.Invoke();
        }
    }
}
