/*
 * Ties a tab's settings to a button and a badge. Build creates all three and sends the button's
 * clicks to the tab's OnClicked; the controller holds the tabs and can find one by the type of its
 * settings.
 */
namespace Brambleholt.Ui;

/// <summary>The button of one tab, which counts what is new there.</summary>
public sealed class ContentTabView : TabView<ContentTab>
{
    public required ContentTabSettings TabSettings { get; init; }

    public required BadgeView Badge { get; init; }

    public static ContentTabView Build(ContentTabSettings settings)
    {
        var button = Kit.Button(settings.Tab.ToString(), ButtonStyleType.RectangleBeige, settings.LocalizationKey, FontSize.Size22);
        // Gives the button a different look while it can't be pressed.
        button.SetUninteractableStyle(ButtonStyleType.RectangleRoundedGreen);
        var badge = Kit.Badge("New");
        var view = new ContentTabView { TabId = settings.Tab, TabSettings = settings, Button = button, Badge = badge };
        button.Clicked += view.OnClicked;
        button.Node.Fixed(210f, 54f);
        button.Node.Add(view);
        button.Node.Add(badge.Node.At(TextAnchor.UpperRight, 8f, 8f));
        return view;
    }
}

/// <summary>The tabs of one department.</summary>
public sealed class ContentTabController : TabController<ContentTabView, ContentTab>
{
    /// <summary>
    /// Without a predicate the comparison is null != false, which is true, so the first tab with
    /// settings of type T is taken. If none fits, the result is null.
    /// </summary>
    public Box? GetTutorialMask<T>(Func<T, bool>? predicate = null) where T : ContentTabSettings =>
        Tabs.FirstOrDefault(tab => tab.TabSettings is T settings && predicate?.Invoke(settings) != false)?.Node.RequireBox();
}
