using System.Collections;

namespace Brambleholt.Publisher;

/// <summary>
/// Takes what the player writes to whoever publishes the game, and tells him how that went. What he has typed is sent with a number by
/// which an answer or a gift finds him.
/// </summary>
public sealed class PublisherPost(PublisherNews? news, SocialStats stats, PopupManager popupManager, RoutineRunner routineRunner)
{
    private const double LongestSeconds = 10.0;

    private readonly SpinnerPopupRequest _spinner = new(Localization.Key("download_in_progress"));

    public static bool TakesFeedback => PublisherAddresses.Find("feedback") is not null;

    public static bool HasNewsletter => PublisherAddresses.Find("newsletter") is not null;

    /// <summary>Only a publisher's server has codes, and only for players whose number it may know.</summary>
    public bool TakesCodes => PublisherAddresses.Server is not null && news?.Player is not null;

    public bool IsSending { get; private set; }

    public static bool IsMailAddress(string text) => text.Trim() is var address && address.IndexOf('@') is > 0 and var at && at < address.Length - 1 && !address.Contains(' ');

    /// <param name="onEnd">Learns whether it has arrived.</param>
    public void SendFeedback(string text, User user, Action<bool> onEnd) => Send(
        PublisherAddresses.Find("feedback"),
        [new("entry.1767186457", user.SupportId), new("entry.1023641503", OMBGameVersion.Current.ToString()), new("entry.535513206", text)],
        static _ => null,
        () => new GenericPopupRequest("feedback_success").SetTexts(Localization.Key("thank_you"), Localization.Key("rating_appreciate_your_feedback")).SetGreenOkButton(),
        onEnd);

    /// <param name="onEnd">Learns whether it has arrived.</param>
    public void SignUp(string email, string name, Action<bool> onEnd) => Send(
        PublisherAddresses.Find("newsletter"),
        [new("action", "register"), new("email", email.Trim()), new("name", name.Trim()), new("player", news?.Player ?? "")],
        static reply => reply == "SUCCESS" ? null : Localization.Key("social_code_error"),
        () => new GenericPopupRequest("newsletter_success")
            .SetTexts(Localization.Key("thank_you"), Localization.Format(Localization.Key("newsletter_success"), Localization.Literal(email.Trim()))).SetGreenOkButton(),
        onEnd);

    /// <summary>What the code brings comes with the next news, at once.</summary>
    /// <param name="onEnd">Learns whether it has arrived.</param>
    public void RedeemCode(string code, Action<bool> onEnd) => Send(
        TakesCodes ? $"{ServerAddress.Complete(PublisherAddresses.Server)}/code" : null,
        [new("player", news!.Player!), new("code", code.Trim())],
        reply => reply switch
        {
            "SUCCESS" => null,
            "USED" => Localization.Key("gift_code_used"),
            _ => Localization.Key("gift_code_unknown"),
        },
        thank: null,
        hasArrived =>
        {
            if (hasArrived) stats.GiftCodePartRedeemed();
            onEnd(hasArrived);
        });

    /// <param name="findFault">What was wrong, by the server's answer.</param>
    private void Send(string? address, KeyValuePair<string, string>[] form, Func<string, ILocalizedString?> findFault, Func<GenericPopupRequest>? thank, Action<bool> onEnd)
    {
        if (IsSending || address is null) return;
        IsSending = true;
        popupManager.RequestInActiveSequence(_spinner);
        routineRunner.StartRoutine(Wait(WebRequest.Send(new WebCall("POST", address) { Form = form, TimeOut = TimeSpan.FromSeconds(LongestSeconds) }), findFault, thank, onEnd));
    }

    private IEnumerator Wait(WebRequest request, Func<string, ILocalizedString?> findFault, Func<GenericPopupRequest>? thank, Action<bool> onEnd)
    {
        yield return request;
        IsSending = false;
        popupManager.RemovePopupRequest(_spinner, instant: true);
        var fault = request.Result == WebResult.Success ? findFault(request.Text) : Localization.Key("social_code_error");
        request.Dispose();
        onEnd(fault is null);
        if (fault is not null) popupManager.RequestInActiveSequence(GenericPopupRequest.CreateErrorRequest(fault));
        else if (thank is not null) popupManager.RequestInActiveSequence(thank());
        if (fault is null) news?.AskSoon();
    }
}
