/*
 * Builds the popups for managing an account. Manage is the way in, and its buttons ask for the
 * next popup only when they are pressed. Logging out and deleting each go through a confirmation,
 * and only the red button there acts. Deletion then shows a spinner until the server answers, and
 * replaces it with the result.
 */
namespace Brambleholt.Accounts;

/// <summary>What can be done with an account: share it with another computer, leave it, or delete it.</summary>
public static class AccountMessages
{
    public static GenericPopupRequest Manage(NimbalServer server, PopupManager popupManager) => new GenericPopupRequest("account")
        .SetTexts(Localization.Literal(server.AccountName), Localization.Key("account_description"))
        .SetGreenButton(new ButtonSettings(Localization.Key("link_device"), () => popupManager.RequestInActiveSequence(new LinkDevicePopupRequest())))
        .SetGoldButton(new ButtonSettings(Localization.Key("log_out"), () => popupManager.RequestInActiveSequence(Logout(server))))
        .SetRedButton(new ButtonSettings(Localization.Key("delete_account"), () => popupManager.RequestInActiveSequence(Delete(server, popupManager))));

    /// <summary>
    /// SignOut is passed on, not called, so building this popup signs nobody out. The green button
    /// has no action of its own.
    /// </summary>
    private static GenericPopupRequest Logout(NimbalServer server) => new GenericPopupRequest("logout_confirm")
        .SetTexts(Localization.Key("log_out"), Localization.Key("logout_confirm"))
        .SetGreenButton(new ButtonSettings(Localization.Key("go_back")))
        .SetRedButton(new ButtonSettings(Localization.Key("log_out"), server.AuthenticationController.SignOut));

    /// <summary>The park on this computer stays.</summary>
    private static GenericPopupRequest Delete(NimbalServer server, PopupManager popupManager) => new GenericPopupRequest("delete_account")
        .SetTexts(Localization.Key("delete_account"), Localization.Key("delete_account_confirm"))
        .SetGreenButton(new ButtonSettings(Localization.Key("go_back")))
        .SetRedButton(new ButtonSettings(Localization.Key("delete_account"), () =>
        {
            // Kept in a variable because Answer must remove this same request again.
            var spinner = new SpinnerPopupRequest(Localization.Key("delete_account"));
            popupManager.RequestInActiveSequence(spinner);
            server.DeleteAccount(
                () => Answer(new GenericPopupRequest("account_deleted")
                    .SetTexts(Localization.Key("delete_account"), Localization.Key("account_deleted"))
                    .SetGreenOkButton()),
                () => Answer(GenericPopupRequest.NimbalErrorPopup(Localization.Key("orvworks.general_error"))));

            // Success and failure both end here, and nothing else takes the spinner away, so a
            // further outcome would have to come through here too. The spinner goes at once,
            // before the answer is asked for.
            void Answer(GenericPopupRequest answer)
            {
                popupManager.RemovePopupRequest(spinner, instant: true);
                popupManager.RequestInActiveSequence(answer);
            }
        }));
}
