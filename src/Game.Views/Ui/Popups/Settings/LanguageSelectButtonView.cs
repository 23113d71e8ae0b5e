/*
 * Shows one language as a row that can be ticked. The rows of a list share one
 * LanguageSelectModel: a click writes the row's culture to it, and its event makes every
 * subscribed row compare itself with the selection, so the old tick goes as the new one comes.
 * Initialize must follow the building by Template, since click and tick need both fields.
 */
namespace Brambleholt.Ui;

/// <summary>One language: its own name, its name in the language in use, and a tick.</summary>
public sealed class LanguageSelectButtonView : Component
{
    private LocalizationCulture? _culture;
    private LanguageSelectModel? _languageSelectModel;

    public static readonly Template<LanguageSelectButtonView> Template = new(() =>
    {
        // All names begin at the side at which the player reads, whatever the language that they name.
        var side = Localization.ReadsFromRight ? TextAnchor.MiddleRight : TextAnchor.MiddleLeft;
        // The side is settled above, so AdjustAlignment is off: for a player who reads from the
        // right, an English name is anchored at the right too.
        var name = new OMBText
        {
            Size = FontSize.Size30, MinSize = FontSize.Size18, StyleType = TextStyleType.BlackShSt, Anchor = side, AdjustAlignment = false, Touchable = false,
        };
        var translated = Kit.Text(FontSize.Size22, TextStyleType.BlackShSt, TextAnchor.MiddleLeft, FontSize.Size18);
        var tick = new Node("Tick", Kit.Icon("ui/sign/check")).Filling(4f, 4f, 4f, 4f);
        var view = new LanguageSelectButtonView { NameText = name, NameText2 = translated, CheckMarkObject = tick };
        var touch = new Button();
        touch.Clicked += view.OnCheckboxClicked;
        _ = new Node("Language", Kit.Panel("note"), touch, view)
        {
            new Node("Name", name).AlongTop(42f, 2f, 20f, 80f),
            new Node("Translated", translated).AlongBottom(28f, 6f, 20f, 80f),
            new Node("Box", Kit.Panel("field")) { tick }.Sized(50f, 50f).At(TextAnchor.MiddleRight, -16f),
        }.InReadingOrder().Fixed(510f, 78f);
        return view;
    });

    public required OMBText NameText { get; init; }

    public required OMBText NameText2 { get; init; }

    public required Node CheckMarkObject { get; init; }

    /// <summary>
    /// To be called once for a view, as each call subscribes again while OnDestroy unsubscribes
    /// once.
    /// </summary>
    public void Initialize(LocalizationCulture culture, LanguageSelectModel languageSelectModel)
    {
        (_culture, _languageSelectModel) = (culture, languageSelectModel);
        languageSelectModel.SelectedCultureChangedEvent += UpdateTick;
        // This is the language the game runs in, not the one ticked. Label and colour depend on it
        // and stay as they are when the selection moves.
        var isInUse = culture == Localization.CurrentCulture;
        NameText.ApplySettings(new TextSettings(culture.NativeName, TextStyleType.None, culture));
        // An Identifier of "DE" gives the key "language_de", while the language in use is labelled
        // as such instead.
        NameText2.LocalizedString = Localization.Key(isInUse ? "current_language" : $"language_{culture.Identifier.ToLowerInvariant()}");
        foreach (var text in (ReadOnlySpan<OMBText>)[NameText, NameText2])
            text.ApplyStyle(isInUse ? TextStyleType.BlackShSt : TextStyleType.BrownDefault);
        UpdateTick();
    }

    public void OnCheckboxClicked()
    {
        AudioManager.PlayClip(Clip.ToggleClick);
        _languageSelectModel!.SelectedCulture = _culture!;
    }

    protected override void OnDestroy()
    {
        // A view destroyed before Initialize has no model to leave. Otherwise the model would go
        // on calling a row that is gone.
        if (_languageSelectModel is not null) _languageSelectModel.SelectedCultureChangedEvent -= UpdateTick;
    }

    private void UpdateTick() => CheckMarkObject.SetActive(_languageSelectModel!.SelectedCulture == _culture);
}
