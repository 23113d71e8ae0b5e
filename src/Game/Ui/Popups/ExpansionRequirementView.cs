/*
 * Shows one demand as an icon and a progress bar and keeps whether it is met. BuyExpansionPopup
 * calls UpdateVisuals first and reads MeetsRequirement afterwards.
 */
namespace Brambleholt.Ui;

/// <summary>Something that land demands: how much of it there is, and how much it takes.</summary>
public sealed class ExpansionRequirementView : Component
{
    public required Picture Icon { get; init; }

    public required ProgressBarWithText ProgressBar { get; init; }

    public bool MeetsRequirement { get; private set; }

    public static ExpansionRequirementView Build(string name)
    {
        var view = new ExpansionRequirementView { Icon = Kit.Icon(), ProgressBar = Kit.ProgressBar("Progress", "gold", TextFormat.CurrentAndMax) };
        view.ProgressBar.Label.Node.Filling(36f, 0f, 8f, 0f);
        // The new node takes the view as its component, which is how callers get to place
        // view.Node.
        _ = new Node(name, view)
        {
            view.ProgressBar.Node.Filling(26f, 12f, 0f, 12f),
            new Node("Icon", view.Icon).Sized(60f, 60f).At(TextAnchor.MiddleLeft),
        }.Fixed(210f, 60f);
        return view;
    }

    /// <summary>What costs nothing isn't shown, and is met.</summary>
    public void UpdateVisuals(Sprite? icon, long current, long required)
    {
        MeetsRequirement = current >= required;
        Node.SetActive(required > 0);
        Icon.Sprite = icon;
        ProgressBar.SetFillSprite(Sprites.Get(MeetsRequirement ? "ui/bar/green" : "ui/bar/gold"));
        // Capped so that the bar doesn't run past its end: 12 of 5 is shown as 5 of 5, while
        // MeetsRequirement compares the uncapped 12.
        ProgressBar.SetProgress(Math.Min(current, required), required);
    }
}
