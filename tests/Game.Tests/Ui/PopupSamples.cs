/*
 * Maps short names to functions that make a popup request filled with sample data. The popup tests
 * turn the names into test cases, so an entry here is enough to have a popup opened and closed.
 */
using Brambleholt.Core;
using Brambleholt.Support;
using Brambleholt.Ui;

namespace Brambleholt.Tests.Ui;

/// <summary>Requests with sample data for every popup: the tests open them all, and the gallery shows them.</summary>
public static class PopupSamples
{
    /// <summary>
    /// Holds functions, not finished requests, so sprites and currencies are looked up when a
    /// sample is asked for, not when this class is first touched. The initializer assigns by key: a
    /// repeated name would silently replace the earlier entry.
    /// </summary>
    public static IReadOnlyDictionary<string, Func<PopupRequest>> All { get; } = new Dictionary<string, Func<PopupRequest>>
    {
        ["message"] = GenericPopupRequest.CreateWIPRequest,
        ["question"] = () => GenericPopupRequest.CreateLimitedTimeOfferWarningRequest("sample", null),
        ["message-picture"] = () => GenericPopupRequest.NoBreedingOpportunitiesPopup(() => { })
            .SetIcon(Sprites.Get("currency/Animal"), Sprites.Get("currency/GrowPotion"))
            .SetRedCancelButton()
            .SetGoldButton(new ButtonSettings(Localization.Key("gotoshop"), UpperCurrency: Currency.GoldCurrency(250), Icon: Sprites.Get("ui/sign/speed"))),
        ["level-up"] = () => new LevelUpPopupRequest(12, new Currencies(Currency.CashCurrency(2500), Currency.GoldCurrency(5), new Currency(CurrencyType.SilverKey, 1))),
        ["quit"] = () => new QuitGamePopupRequest(),
        ["settings"] = () => new SettingsPopupRequest(),
        ["languages"] = () => new LanguageSelectPopupRequest(),
        ["spinner"] = () => new SpinnerPopupRequest(Localization.Key("work_in_progress")),
    };
}
