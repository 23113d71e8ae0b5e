/*
 * Asks in turn for a visitor quest's popup, and lapses once the quest is no longer active.
 */
namespace Brambleholt.Popups;

public sealed class VisitorQuestPopupRequest(VisitorQuest visitorQuest)
    : PopupRequest(enqueue: true, showModalBackground: false, fastDisappear: true, hiddenHudRegions: HUDRegionFlags.All)
{
    public VisitorQuest VisitorQuest => visitorQuest;

    public override bool IsValid => visitorQuest.IsActive;
}
