namespace Brambleholt.Popups;

/// <summary>The plans of all roller coasters.</summary>
public sealed class ResearchPopupRequest : PopupRequest;

/// <summary>The plans of one of them: how good their chances are, and the next try.</summary>
public sealed class ResearchBuildingPopupRequest(Research research) : PopupRequest
{
    public Research Research => research;
}
