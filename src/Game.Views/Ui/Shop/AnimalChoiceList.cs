/*
 * Keeps the chosen animal across calls of Show and reports each choice through
 * SelectionChangedEvent. Taps, Show and TryScrollToAnimal all end in Select, which stores the
 * animal, updates the cards that exist and then raises the event.
 */
namespace Brambleholt.Ui;

/// <summary>Animals one below the other. One of them is chosen, and stays so while the player looks at other tabs.</summary>
public sealed class AnimalChoiceList : ShopShelf<AnimalChoiceView>
{
    private AnimalProperties? _selected;

    /// <summary>Another animal is chosen.</summary>
    public event Action<AnimalProperties>? SelectionChangedEvent;

    protected override Vector2 CardSize => AnimalChoiceView.CardSize;

    public override void Show(ContentTabSettings settings, Building? requestOriginator)
    {
        // The base call comes first because it provides the elements searched next. If the
        // remembered animal isn't among them, the first element is chosen; an empty list chooses
        // nothing.
        base.Show(settings, requestOriginator);
        // The list begins with those that can be had.
        if ((Elements!.FirstOrDefault(element => element.Properties == _selected) ?? Elements!.FirstOrDefault()) is { } element) Select(element);
    }

    public bool TryScrollToAnimal(Func<GridObjectItemElement, bool> predicate)
    {
        if (Elements?.FirstOrDefault(predicate) is not { } element) return false;
        ScrollToElement(element);
        Select(element);
        return true;
    }

    protected override void InitializeElementView(AnimalChoiceView view, GridObjectItemElement element)
    {
        view.ClickedEvent += OnClicked;
        // A card that appears later takes its mark from _selected, so Select can pass over
        // elements without a view.
        view.Show(element, element.Properties == _selected);
        base.InitializeElementView(view, element);
    }

    protected override void DeinitializeElementView(AnimalChoiceView view)
    {
        view.ClickedEvent -= OnClicked;
        base.DeinitializeElementView(view);
    }

    private void OnClicked(GridObjectItemElement element)
    {
        AudioManager.PlayClip(Clip.Click);
        // Tapping a locked animal leaves the choice as it was.
        if (element.IsLocked) TellLevel(element);
        else Select(element);
    }

    private void Select(GridObjectItemElement element)
    {
        // Properties are kept, not the element, so that a later Show can find the animal among new
        // elements.
        _selected = (AnimalProperties)element.Properties;
        foreach (var other in Elements!)
            if (TryGetElementView(other, out var view)) view.SetSelected(other == element);
        SelectionChangedEvent?.Invoke(_selected);
    }
}
