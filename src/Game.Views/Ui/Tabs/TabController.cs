/*
 * Keeps one of several tabs selected and tells listeners when that changes. Initialize hands
 * SelectTab to the tabs as their callback and shows them; tabs and callers then meet in SelectTab,
 * which updates the tabs, stores SelectedTabId and only then raises TabChangedEvent, so a handler
 * reads the new value.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Ui;

/// <summary>A row of tabs, of which one is selected.</summary>
public abstract class TabController<TTab, TTabId> : ActivatableBehaviour
    where TTab : TabView<TTabId>
    where TTabId : struct, Enum
{
    public event Action<TTabId>? TabChangedEvent;

    public required IReadOnlyList<TTab> Tabs { get; init; }

    public TTabId? SelectedTabId { get; private set; }

    public void Initialize()
    {
        foreach (var tab in Tabs) tab.Initialize(SelectTab);
        Show();
    }

    public void SelectTab(TTabId tabId)
    {
        if (SelectedTabId is { } selected && EqualityComparer<TTabId>.Default.Equals(selected, tabId)) return;
        // A tab that accepts the id puts its own TabId in place of the requested one, the last
        // such tab winning. If none accepts, the requested id itself is stored and announced.
        var target = tabId;
        foreach (var tab in Tabs)
            if (tab.ToggleSelection(tabId)) target = tab.TabId;
        SelectedTabId = target;
        TabChangedEvent?.Invoke(target);
    }

    /// <summary>Tells of it also where it was selected already: whoever opens a window wants to see what is new there.</summary>
    public void OpenTab(TTabId tabId)
    {
        if (SelectedTabId is { } selected && EqualityComparer<TTabId>.Default.Equals(selected, tabId)) TabChangedEvent?.Invoke(tabId);
        else SelectTab(tabId);
    }

    public void ToggleVisibility(TTabId tabId, bool visible)
    {
        foreach (var tab in Tabs) tab.TryToggleVisibility(tabId, visible);
    }

    public TTab? GetTab(TTabId tabId, bool isFlag = false)
    {
        // With isFlag a tab matches if its id holds all requested bits: a tab of 3 is found by 1.
        // The first match wins.
        foreach (var tab in Tabs)
            if (isFlag ? tab.TabId.HasFlag(tabId) : EqualityComparer<TTabId>.Default.Equals(tab.TabId, tabId)) return tab;
        return null;
    }

    public bool TryGetTab(TTabId tabId, [NotNullWhen(true)] out TTab? targetTab, bool isFlag = false) => (targetTab = GetTab(tabId, isFlag)) is not null;

    public void RefreshTabs()
    {
        foreach (var tab in Tabs) tab.Refresh();
    }

    protected override void ShowInternal()
    {
        foreach (var tab in Tabs) tab.Show();
    }

    protected override void HideInternal()
    {
        foreach (var tab in Tabs) tab.Hide();
    }
}
