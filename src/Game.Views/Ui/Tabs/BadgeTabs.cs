/*
 * Builds tabs with a counter badge and the controller that switches between them.
 * BadgeTabView.Build wires one button, badge and click handler; BadgeTabController.Build then puts
 * the finished tabs on a line. Initialize is left to the caller, and until it has run the tabs
 * have not been given SelectTab.
 */
namespace Brambleholt.Ui;

/// <summary>A tab that counts what has come in since it was last looked at.</summary>
public sealed class BadgeTabView<TTabId> : TabView<TTabId> where TTabId : struct, Enum
{
    public required BadgeView Badge { get; init; }

    public static BadgeTabView<TTabId> Build(TTabId id, string textKey, float width)
    {
        var button = Kit.Button(id.ToString(), ButtonStyleType.RectangleBeige, textKey, FontSize.Size22);
        button.SetUninteractableStyle(ButtonStyleType.RectangleRoundedGreen);
        var view = new BadgeTabView<TTabId> { TabId = id, Button = button, Badge = Kit.Badge("New") };
        view.Badge.SetAmount(0);
        button.Clicked += view.OnClicked;
        button.Node.Fixed(width, 48f);
        button.Node.Add(view);
        button.Node.Add(view.Badge.Node.At(TextAnchor.UpperRight, 8f, 8f));
        return view;
    }
}

public sealed class BadgeTabController<TTabId> : TabController<BadgeTabView<TTabId>, TTabId> where TTabId : struct, Enum
{
    /// <param name="line">A row or a column.</param>
    public static BadgeTabController<TTabId> Build(Node line, params BadgeTabView<TTabId>[] tabs)
    {
        var controller = new BadgeTabController<TTabId> { Tabs = tabs };
        // Each view was added to its button's node, so placing tab.Node places the whole button,
        // badge included.
        line.With([.. tabs.Select(tab => tab.Node)]).Add(controller);
        return controller;
    }
}
