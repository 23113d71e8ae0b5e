namespace Brambleholt.Popups;

/// <summary>Something takes a moment, and nothing else can be done meanwhile. Whoever asks for it takes it away again.</summary>
public sealed class SpinnerPopupRequest(ILocalizedString text) : PopupRequest
{
    public ILocalizedString Text => text;
}
