/*
 * Shared form for signing in and for creating an account. The base class builds the fields, checks
 * them, sends them through the subclass's Send and deals with the answer; the subclasses supply
 * the request, the welcome text and the wording of server errors. Initialize has to run before the
 * popup opens, because opening reads the server and the consent it stores. A confirm locks the
 * form until one of Send's callbacks runs: success closes it and shows a welcome, failure unlocks
 * it and shows an error.
 */
namespace Brambleholt.Ui;

/// <summary>Name and password, and where the account is kept if nobody has said that yet. It stays until the server has answered.</summary>
public abstract class AccountPopup<T> : ToggleableInteractionPopup<T> where T : PopupRequest
{
    private const float Width = 700f;

    private readonly OMBButton _confirmButton;
    private readonly Node _addressRow;
    private readonly Node _termsRow;
    private readonly Node _checkMark = new Node("Check", Kit.Icon("ui/sign/check")).Sized(34f, 34f).At(TextAnchor.MiddleCenter);
    private Consent? _consent;

    protected AccountPopup(string name, string titleKey, string textKey, string confirmKey, OMBButton? otherButton) : base(new PopupShell(name, Width, 0f, titleKey))
    {
        _confirmButton = Kit.Button("Confirm", ButtonStyleType.RectangleRoundedGreen, confirmKey);
        InteractionButtons = otherButton is null ? [_confirmButton] : [otherButton, _confirmButton];
        var (box, terms, privacy) = (
            new Button(),
            PublisherLinks.Build("terms_of_service", static () => PublisherAddresses.Terms),
            PublisherLinks.Build("privacy_policy", static () => PublisherAddresses.Privacy));
        _addressRow = Row(AddressField);
        _termsRow = Kit.Row(
            "Terms",
            10f,
            new Node("Box", Kit.Panel("field"), box) { _checkMark }.Fixed(48f, 48f),
            new Node("Accept", Kit.Text("accept_terms", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18))
                .Fixed(170f, 48f),
            terms,
            privacy);
        Shell.FitHeight(
            12f,
            new Node("Text", Kit.Text(textKey, FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18)).Fixed(Width - 100f, 84f),
            _addressRow, Row(UsernameField), Row(PasswordField), _termsRow,
            otherButton is null ? Kit.ButtonRow(_confirmButton.Node) : Kit.ButtonRow(otherButton.Node.Preferring(260f, 72f), _confirmButton.Node));
        (AddressField.Next, UsernameField.Next) = (UsernameField, PasswordField);
        // Hides what is typed; the text itself is still read in plain form when the form is sent.
        PasswordField.IsPassword = true;
        UsernameField.CharacterLimit = PlayerAccount.MaxUserNameLength;
        _confirmButton.Clicked += OnConfirmButtonClicked;
        // Submitting the password field takes the same path as the button, so the checks and the
        // lock belong in the handler and not in the button.
        PasswordField.Submitted += _ => OnConfirmButtonClicked();
        // The mark's Active flag is itself the answer to the terms; OnConfirmButtonClicked reads
        // it, and no separate field has to be kept in step.
        box.Clicked += () => _checkMark.SetActive(!_checkMark.Active);
    }

    /// <summary>Where a friend's server runs.</summary>
    public TextField AddressField { get; } = Kit.Field("Address", "server_address");

    public TextField UsernameField { get; } = Kit.Field("Username", "user_name");

    public TextField PasswordField { get; } = Kit.Field("Password", "password");

    protected override IReadOnlyList<OMBButton> InteractionButtons { get; }

    protected NimbalServer Server { get; private set; } = null!;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        // The base is set up first. A model without a server would leave Server null here, and
        // opening the popup would then fail at its first use.
        base.Initialize(model, popupViewModel);
        (Server, _consent) = (model.Forever.Server!, model.Device.Consent);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        _addressRow.SetActive(Server.MayChooseAddress);
        // Three things must hold for the row to show: there is an address for the terms, the
        // subclass asks for them, and consent has not been given. Sign-in keeps AsksForTerms at
        // false, so the row stays hidden there. The row's Active flag later decides whether the
        // tick is required.
        _termsRow.SetActive(PublisherAddresses.Terms is not null && AsksForTerms && !_consent!.IsGiven(ConsentQuestion.Terms));
        // A tick left from an earlier opening must not count as consent now.
        _checkMark.SetActive(false);
        AddressField.Text = Server.ChosenAddress;
        // The password is emptied at each opening while the user name is left as it was. A
        // subclass that wants to prefill the password has to do so after this method has run.
        PasswordField.Text = "";
        base.OnPopupOpen(request);
    }

    /// <summary>What is new to the player he must have seen.</summary>
    protected virtual bool AsksForTerms => false;

    /// <summary>
    /// Has to end in one of the two callbacks, because the form stays locked until then.
    /// </summary>
    protected abstract void Send(string username, string password, Action<UserAuthenticateUsernamePasswordResponse> onSuccess, Action<NimbalErrorResponse> onError);

    protected abstract ILocalizedString GetWelcome(string username);

    /// <summary>The player has read that he is signed in.</summary>
    protected virtual void OnWelcomed()
    {
    }

    /// <summary>
    /// Null means that the subclass has no special wording for the code, and the general error text
    /// is shown instead.
    /// </summary>
    protected abstract ILocalizedString? GetFault(NimbalAPIResponseCode code);

    private static Node Row(TextField field) => field.Node.Fixed(Width - 150f, 60f);

    private void OnConfirmButtonClicked()
    {
        // While an answer is outstanding this drops further confirms, including those from the
        // password field.
        if (!Interactable) return;
        // The condition also acts: ChooseAddress hands the typed address to the server object and
        // returns false if it is refused. In that case name and password are not looked at yet.
        // The last argument of FindFault is true when no terms are shown or when they are ticked.
        var fault = Server.MayChooseAddress && !Server.ChooseAddress(AddressField.Text)
            ? Localization.Key("server_address_wrong")
            : PlayerAccount.FindFault(UsernameField.Text, PasswordField.Text, !_termsRow.Active || _checkMark.Active);
        if (fault is not null)
        {
            Tell(fault);
            return;
        }

        // Consent is recorded before the request goes out, so it stays given even if the server
        // then refuses the account.
        if (_termsRow.Active) _consent!.Answer(ConsentQuestion.Terms, isYes: true);
        // Locked before sending, so that an error callback, however soon it comes, finds the lock
        // set and can lift it.
        Interactable = false;
        // Spaces around the name are cut off, whereas the password goes out exactly as typed.
        var username = UsernameField.Text.Trim();
        Send(
            username,
            PasswordField.Text,
            reply =>
            {
                // OnWelcomed hangs on both the OK button and the dismissal below, so what a
                // subclass adds there follows either way of leaving the welcome.
                PasswordField.Text = "";
                ForceClose();
                PopupManager.RequestInActiveSequence(
                    new GenericPopupRequest("nimbal_login_success")
                        .SetTexts(Localization.Key("friends"), GetWelcome(reply.Username))
                        .SetIcon(Sprites.Get("ui/sign/friends"))
                        .SetGreenOkButton(OnWelcomed)
                        .SetDismissable(true, OnWelcomed));
            },
            error =>
            {
                Interactable = true;
                // Just a wrong credential empties the password. After other errors it stays, so
                // the player can confirm again without retyping.
                if (error.ErrorCode == NimbalAPIResponseCode.InvalidCredential) PasswordField.Text = "";
                error.LogErrorResponse(GetType().Name, "Failed to sign in");
                Tell(GetFault(error.ErrorCode) ?? Localization.Key("orvworks.general_error"));
            });
    }

    private void Tell(ILocalizedString fault) => PopupManager.RequestInActiveSequence(GenericPopupRequest.NimbalErrorPopup(fault));
}

/// <summary>For who has an account.</summary>
public sealed class NimbalLoginPopup : AccountPopup<NimbalLoginPopupRequest>
{
    /// <summary>
    /// The button is made here because it is needed twice: as an argument for the base constructor
    /// and for the click handler attached in the private constructor.
    /// </summary>
    public NimbalLoginPopup() : this(Kit.Button("Register", ButtonStyleType.RectangleRoundedBlue, "new_account"))
    {
    }

    private NimbalLoginPopup(OMBButton register) : base("NimbalLoginPopup", "sign_in", "sign_in_description", "sign_in", register) => register.Clicked += () =>
    {
        // What has been typed counts there, too.
        if (Server.MayChooseAddress) Server.ChooseAddress(AddressField.Text);
        // The address was passed to the server first because the next popup fills its own field
        // from Server.ChosenAddress. Name and password travel in the request instead.
        PopupManager.RequestInSequence(Request.ParentPopupSequence, new NimbalRegisterPopupRequest(UsernameField.Text, PasswordField.Text));
        ClosePopup(instant: true);
    };

    public override string AnalyticsScreenName => "nimbal_login";

    protected override void Send(string username, string password, Action<UserAuthenticateUsernamePasswordResponse> onSuccess, Action<NimbalErrorResponse> onError) =>
        Server.AuthenticationController.AuthenticateUserName(username, password, onSuccess, onError);

    protected override ILocalizedString GetWelcome(string username) => Localization.Format(Localization.Key("login_user_success"), Localization.Literal(username));

    /// <summary>
    /// Both codes share one text, so the player is not told whether the name or the password was
    /// wrong.
    /// </summary>
    protected override ILocalizedString? GetFault(NimbalAPIResponseCode code) =>
        code is NimbalAPIResponseCode.AccountNotFound or NimbalAPIResponseCode.InvalidCredential ? Localization.Key("OVP_INVALID_USERNAME_OR_PASSWORD") : null;
}

/// <summary>For who has none yet.</summary>
public sealed class NimbalRegisterPopup()
    : AccountPopup<NimbalRegisterPopupRequest>(
        "NimbalRegisterPopup", "new_account", "new_account_description", "create_account", otherButton: null)
{
    public override string AnalyticsScreenName => "nimbal_register";

    protected override bool AsksForTerms => true;

    protected override void OnPopupOpen(PopupRequest request)
    {
        // The base has to come first: it empties the password field, which would wipe the password
        // carried over from the sign-in popup.
        base.OnPopupOpen(request);
        (UsernameField.Text, PasswordField.Text) = (Request.Username, Request.Password);
    }

    protected override void Send(string username, string password, Action<UserAuthenticateUsernamePasswordResponse> onSuccess, Action<NimbalErrorResponse> onError) =>
        Server.AuthenticationController.RegisterUsernamePassword(username, password, onSuccess, onError);

    /// <summary>Nobody wants to be "Player" to his friends.</summary>
    protected override void OnWelcomed()
    {
        // Whoever has named himself already is not asked again.
        if (Game.AboutYouData.HasOwnName) return;
        PopupManager.RequestInActiveSequence(NameInputPopupRequest.ForPlayer(Game.AboutYouData, currentName: ""));
    }

    protected override ILocalizedString GetWelcome(string username) => Localization.Key("OVP_ACCOUNT_CREATED");

    protected override ILocalizedString? GetFault(NimbalAPIResponseCode code) => code == NimbalAPIResponseCode.AccountExists ? Localization.Key("OVP_DUPLICATE_USER") : null;
}
