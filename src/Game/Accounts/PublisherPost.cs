/*
 * Sends one of two forms, feedback or a newsletter sign-up, and reports the outcome. SendFeedback
 * and SignUp differ only in address, fields, test of the reply and thank-you popup, which they
 * hand to Send. Send starts Wait as a routine, and Wait disposes the request, calls onEnd and asks
 * for a popup. IsSending is shared by both, so one form at a time is under way.
 */
using System.Collections;

namespace Brambleholt.Accounts;

/// <summary>Takes what the player writes to whoever publishes the game, and tells him how that went. Only what he has typed is sent, with his support number.</summary>
public sealed class PublisherPost(PopupManager popupManager, RoutineRunner routineRunner)
{
    private const double LongestSeconds = 10.0;

    /// <summary>
    /// Send does nothing without an address, so ask this before offering the form.
    /// </summary>
    public static bool TakesFeedback => PublisherAddresses.Find("feedback") is not null;

    public static bool HasNewsletter => PublisherAddresses.Find("newsletter") is not null;

    public bool IsSending { get; private set; }

    public static bool IsMailAddress(string text) => text.Trim() is var address && address.IndexOf('@') is > 0 and var at && at < address.Length - 1 && !address.Contains(' ');

    /// <param name="onEnd">Learns whether it has arrived.</param>
    public void SendFeedback(string text, User user, Action<bool> onEnd) => Send(
        PublisherAddresses.Find("feedback"),
        [new("entry.1767186457", user.SupportId), new("entry.1023641503", OMBGameVersion.Current.ToString()), new("entry.535513206", text)],
        static _ => true,
        () => new GenericPopupRequest("feedback_success").SetTexts(Localization.Key("thank_you"), Localization.Key("rating_appreciate_your_feedback")).SetGreenOkButton(),
        onEnd);

    /// <param name="onEnd">Learns whether it has arrived.</param>
    public void SignUp(string email, string name, Action<bool> onEnd) => Send(
        PublisherAddresses.Find("newsletter"),
        [new("action", "register"), new("email", email.Trim()), new("name", name.Trim())],
        static reply => reply == "SUCCESS",
        () => new GenericPopupRequest("newsletter_success")
            .SetTexts(Localization.Key("thank_you"), Localization.Format(Localization.Key("newsletter_success"), Localization.Literal(email.Trim()))).SetGreenOkButton(),
        onEnd);

    private void Send(string? address, KeyValuePair<string, string>[] form, Func<string, bool> isSuccess, Func<GenericPopupRequest> thank, Action<bool> onEnd)
    {
        // Here neither onEnd nor a popup follows, so a caller must not count on being called back.
        if (IsSending || address is null) return;
        IsSending = true;
        routineRunner.StartRoutine(Wait(WebRequest.Send(new WebCall("POST", address) { Form = form, TimeOut = TimeSpan.FromSeconds(LongestSeconds) }), isSuccess, thank, onEnd));
    }

    private IEnumerator Wait(WebRequest request, Func<string, bool> isSuccess, Func<GenericPopupRequest> thank, Action<bool> onEnd)
    {
        yield return request;
        // Cleared before onEnd, so that the callback may already send again.
        IsSending = false;
        // The reply must be read before Dispose, and isSuccess sees it only when the request
        // itself succeeded.
        var hasArrived = request.Result == WebResult.Success && isSuccess(request.Text);
        request.Dispose();
        onEnd(hasArrived);
        popupManager.RequestInActiveSequence(hasArrived ? thank() : GenericPopupRequest.CreateErrorRequest(Localization.Key("social_code_error")));
    }
}
