namespace Brambleholt.Popups;

/// <summary>What the game says and asks in more than one place, or in many words.</summary>
public sealed partial class GenericPopupRequest
{
    public static GenericPopupRequest CreateWIPRequest() => new GenericPopupRequest("WIP")
        .SetTexts(Localization.Key("work_in_progress"), Localization.Key("work_in_progress_description"))
        .SetGreenOkButton();

    /// <summary>Something with a server went wrong.</summary>
    public static GenericPopupRequest NimbalErrorPopup(ILocalizedString? errorCodeLocalization) => CreateErrorRequest(
        errorCodeLocalization ?? Localization.Key("social_code_error"));

    public static GenericPopupRequest CreateErrorRequest(ILocalizedString body) => new GenericPopupRequest("gs_error")
        .SetTexts(Localization.Key("oops_exclamation"), body)
        .SetGreenOkButton();

    /// <summary>What is offered once doesn't go with a slip of the finger.</summary>
    public static GenericPopupRequest CreateLimitedTimeOfferWarningRequest(string analyticsScreenName, Action onConfirmed) => new GenericPopupRequest(analyticsScreenName)
        .SetDismissable(false)
        .SetTexts(Localization.Key("confirmspend.sure"), Localization.Key("one_time_close_confirm"))
        .SetRedButton(new ButtonSettings(Localization.Key("transfer_accept_confirm_yes"), onConfirmed))
        .SetGreenButton(new ButtonSettings(Localization.Key("transfer_accept_confirm_no")));

    /// <summary>Why it can't go back to the wild now.</summary>
    public static GenericPopupRequest StaysInParkPopup(Animal animal) => new GenericPopupRequest("stays_in_park")
        .SetIcon(Sprites.Get(animal.Properties.PictureName))
        .SetTexts(animal.LocalizedGivenName, animal.IsRequiredByActiveBreedingProcess
            ? Localization.Format(Localization.Key("x_colon_y"), Localization.Key("breeding_now"), Localization.Key("breeding_now_value"))
            : Localization.Key("get_points_release"))
        .SetGreenOkButton();

    /// <summary>What is rare or dear isn't spent by a slip of the finger.</summary>
    public static GenericPopupRequest ConfirmSpendingPopup(string actionKey, ILocalizedString effect, Currency price, Action spend) => new GenericPopupRequest("confirm_spending")
        .SetTexts(Localization.Key(actionKey), effect)
        .SetIcon(Sprites.Get($"currency/{price.ToCurrencyType()}"))
        .SetRedCancelButton()
        .SetGoldButton(new ButtonSettings(Localization.Key(actionKey), spend, UpperCurrency: price));

    /// <summary>Somebody came to help where nobody needs it yet.</summary>
    public static GenericPopupRequest AllIsWellPopup(BuildingProperties building, string next, double seconds) => new GenericPopupRequest("all_is_well")
        .SetTexts(
            building.LocalizedName,
            Localization.Key("all_is_well"),
            Localization.Format("{0}: {1}", Localization.Key(next), TimeSpan.FromSeconds(Math.Ceiling(seconds)).ToLocalizedTimeSpan(hidePartWhenZero: true)))
        .SetIcon(Sprites.Get($"building/{building.BaseKey}"))
        .SetGreenOkButton();

    /// <summary>The way to another island is open: who waited for it needn't look for it on the map.</summary>
    public static GenericPopupRequest IslandIsReachedPopup(Island island, IslandsManager islands) => new GenericPopupRequest("island_is_reached")
        .SetTexts(island.IslandId.ToLocalization(), Localization.Format(Localization.Key("island_is_reached"), island.IslandId.ToLocalization()))
        .SetIcon(Sprites.Get(island.IslandId.GetPictureName()), showBackground: false)
        .SetWindowMaxWidth(880f)
        .SetRedButton(new ButtonSettings(Localization.Key("perhaps_later")))
        .SetGreenButton(new ButtonSettings(Localization.Key("set_sail"), () => islands.OpenIsland(island.IslandId)));

    /// <param name="story">What there is to tell about it meanwhile.</param>
    public static GenericPopupRequest LockedUntilLevelPopup(ILocalizedString name, Sprite picture, int level, PopupManager popupManager, ILocalizedString? story = null)
    {
        var comes = Localization.Format(Localization.Key("unlocks_at_level"), Localization.Integer(level));
        return new GenericPopupRequest("locked")
            .SetTexts(name, story is null ? comes : Localization.Format("{0}\n{1}", story, comes))
            .SetIcon(picture)
            .SetGoldButton(new ButtonSettings(Localization.Key("xp_info_title"), () => popupManager.RequestInActiveSequence(new XPInfoPopupRequest())))
            .SetGreenOkButton();
    }

    /// <summary>The park can't be saved.</summary>
    public static GenericPopupRequest StorageWarningPopup(bool isDiskFull) => new GenericPopupRequest("storage_warning")
        .SetTexts(
            Localization.Key(isDiskFull ? "disk_full_title" : "disk_warning_title"),
            Localization.Key(isDiskFull ? "storage.disk_full_warning" : "storage.cannot_save_warning"))
        .SetIcon(Sprites.Get("advisor/alder/worry"), showBackground: false)
        .SetGreenOkButton();

    /// <summary>None of the park's files can be read, and a new one has begun.</summary>
    public static GenericPopupRequest LostParkPopup(string folder, Action onRead) => new GenericPopupRequest("lost_park")
        .SetTexts(Localization.Key("lost_park.title"), Localization.Format(Localization.Key("lost_park.description"), Localization.Literal(ToReadablePath(folder))))
        .SetIcon(Sprites.Get("advisor/alder/worry"), showBackground: false)
        .SetWindowMaxWidth(900f)
        .SetGreenOkButton(onRead)
        .SetDismissable(true, onRead);

    /// <summary>The newest of the park's files can't be read, and an older one has been opened.</summary>
    public static GenericPopupRequest OlderParkPopup(Action onRead) => new GenericPopupRequest("older_park")
        .SetTexts(Localization.Key("older_park.title"), Localization.Key("older_park.description"))
        .SetIcon(Sprites.Get("advisor/alder/worry"), showBackground: false)
        .SetGreenOkButton(onRead)
        .SetDismissable(true, onRead);

    /// <summary>It may go on in the next line with each folder, and keeps its direction among words that are read from the right.</summary>
    private static string ToReadablePath(string path) =>
        $"\u200E{path.Replace("/", "\u200B/", StringComparison.Ordinal).Replace("\\", "\u200B\\", StringComparison.Ordinal)}";
}
