/*
 * Hands an advent calendar event and a title to its window.
 */
namespace Brambleholt.Popups;

/// <summary>The wall of presents.</summary>
public sealed class AdventCalendarPopupRequest(AdventCalendarEvent liveEvent, ILocalizedString title) : EventPopupRequest(liveEvent)
{
    public AdventCalendarEvent AdventCalendarEvent => liveEvent;

    public ILocalizedString TitleText => title;

    /// <summary>
    /// Wider than the base rule: an expired event still counts as valid.
    /// </summary>
    public override bool IsValid => liveEvent.State is EventState.Active or EventState.Expired;
}
