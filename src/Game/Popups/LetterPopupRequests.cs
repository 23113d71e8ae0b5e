namespace Brambleholt.Popups;

/// <summary>The player asks for the publisher's letters.</summary>
public sealed class NewsletterPopupRequest : PopupRequest;

/// <summary>The player writes to the publisher.</summary>
public sealed class SubmitFeedbackPopupRequest : PopupRequest;
