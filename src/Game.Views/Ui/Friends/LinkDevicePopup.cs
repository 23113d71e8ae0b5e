/*
 * Joins an account to another computer by means of a code that runs out, and serves both ends. The
 * show button asks the server for a code, and ShowCode puts it up beside a timer until OnFrame
 * finds no time left. The use button goes to OnUseClicked, which first looks up whose account the
 * typed code belongs to; only the green button of the question that follows reaches Link. Failed
 * requests end in OnError. Initialize must run before a button is pressed, because it sets the
 * server that the handlers use.
 */
namespace Brambleholt.Ui;

/// <summary>
/// Brings a second name and password to the same account: one computer shows a code, the other takes it. Before that it says whose
/// park it is.
/// </summary>
public sealed class LinkDevicePopup : Popup<LinkDevicePopupRequest>
{
    /// <summary>
    /// Lets OnFrame clear an expired code once, instead of again on each later frame.
    /// </summary>
    private bool _isCodeShown;
    private NimbalServer? _server;

    public LinkDevicePopup() : base(new PopupShell("LinkDevicePopup", 720f, 0f, "link_device"))
    {
        var get = Kit.Button("GetCode", ButtonStyleType.RectangleRoundedBlue, "link_show_code");
        UseButton = Kit.Button("UseCode", ButtonStyleType.RectangleRoundedGreen, "link_use_code");
        Shell.FitHeight(
            14f,
            new Node("Text", Kit.Text("link_device_description", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18)).Fixed(600f, 90f),
            new Node("Code", CodeText).Fixed(600f, 60f),
            new Node("Time", Timer.TimerLabel, Timer).Fixed(600f, 30f),
            get.Node.Preferring(320f, 68f),
            CodeField.Node.Fixed(420f, 62f),
            UseButton.Node.Preferring(320f, 68f));
        // The server is read when the button is pressed, not here, so the handler can be attached
        // before Initialize has set it.
        get.Clicked += () => _server!.API.UsersAPI.GetAccountLinkCode(reply => ShowCode(reply.LinkCode), OnError);
        UseButton.Clicked += OnUseClicked;
    }

    public OMBText CodeText { get; } = Kit.Text(FontSize.Size40, TextStyleType.BordeauxSh);

    /// <summary>How long it can still be used.</summary>
    public DateTimeTimerView Timer { get; } = new() { TimerLabel = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault) };

    public TextField CodeField { get; } = Kit.Field("LinkCode", "link_code");

    public OMBButton UseButton { get; }

    public override string AnalyticsScreenName => "link_device";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _server = model.Forever.Server;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        // Empties the typed and the shown code, so that neither is left from an earlier opening.
        CodeField.Text = "";
        ShowCode(null);
    }

    protected override void OnFrame()
    {
        if (_isCodeShown && !Timer.HasTimeRemaining) ShowCode(null);
    }

    /// <summary>
    /// Null hides code and timer and stops the countdown; a code shows both and counts down to its
    /// expiry, converted from UTC seconds to game time.
    /// </summary>
    private void ShowCode(AccountLinkingCode? code)
    {
        _isCodeShown = code is not null;
        CodeText.LocalizedString = Localization.Literal(code?.Code ?? "");
        CodeText.Node.SetActive(_isCodeShown);
        Timer.Node.SetActive(_isCodeShown);
        if (code is null) Timer.StopTimer();
        else Timer.StartTimer(_server!.API.Webservice.ToGameTime(code.ExpirationUTCSeconds), useAntiCheatDateTime: true);
    }

    private void OnUseClicked()
    {
        // Blanks alone count as nothing typed and send no request. The local keeps the code that
        // was looked up, so Link gets the same one even if the field changes while the question is
        // open.
        var code = EasternDigits.Undo(CodeField.Text).Trim();
        if (code.Length == 0) return;
        // Prevents a second lookup while one is under way. The reply and OnError both turn the
        // button on again.
        UseButton.Interactable = false;
        _server!.API.UsersAPI.GetAccountLinkMetadata(
            code,
            reply =>
            {
                UseButton.Interactable = true;
                var whose = reply.AccountLinkMetadata;
                PopupManager.RequestInActiveSequence(new GenericPopupRequest("link_confirm")
                    .SetTexts(
                        Localization.Key("link_device"),
                        Localization.Format(
                            Localization.Key("link_confirm"),
                            Localization.Literal(whose?.DisplayName ?? ""),
                            Localization.Integer(whose?.PlayerLevel ?? 1)),
                        warning: Localization.Key("conflict.warning"))
                    .SetRedCancelButton()
                    .SetGreenButton(new ButtonSettings(Localization.Key("link_use_code"), () => Link(code))));
            },
            OnError);
    }

    private void Link(string code)
    {
        // Set before the request goes out; the error branch below sets it to false before it
        // reports.
        _server!.CloudStorage.IsCloudWanted = true;
        _server.API.UsersAPI.LinkAccount(
            code,
            _ =>
            {
                OnCloseClicked();
                PopupManager.RequestInActiveSequence(
                    new GenericPopupRequest("link_device_success")
                        .SetTexts(Localization.Key("link_device"), Localization.Key("link_account_success"))
                        .SetGreenOkButton());
            },
            error =>
            {
                _server.CloudStorage.IsCloudWanted = false;
                OnError(error);
            });
    }

    /// <summary>
    /// Only an invalid or expired code has words of its own; other errors share the general
    /// message.
    /// </summary>
    private void OnError(NimbalErrorResponse error)
    {
        UseButton.Interactable = true;
        error.LogErrorResponse(nameof(LinkDevicePopup), "Failed to link accounts");
        PopupManager.RequestInActiveSequence(GenericPopupRequest.NimbalErrorPopup(
            Localization.Key(error.ErrorCode == NimbalAPIResponseCode.LinkCodeInvalidOrExpired ? "link_code_wrong" : "orvworks.general_error")));
    }
}
