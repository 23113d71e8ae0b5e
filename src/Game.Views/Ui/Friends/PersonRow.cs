/*
 * Builds the row for one person, and the small controls that callers put at its end. Callers make
 * their nodes with Button, SignButton or Countdown and pass them to Build, which sets them beside
 * the avatar and two lines of text. Presses on both kinds of button run through Click, so they
 * sound alike. Nothing is kept between calls.
 */
namespace Brambleholt.Ui;

/// <summary>Somebody in a list: his face, his name and level, and what can be done.</summary>
public static class PersonRow
{
    /// <summary>
    /// Both lines of text begin at 110, which is 84 for the face and 26 more. From the top, 14 of
    /// margin, 40 for the name and 32 for the subtitle reach 86 and leave 14 below.
    /// </summary>
    public const float Width = 800f;
    public const float Height = 100f;

    private const float Face = 84f;

    /// <param name="note">Instead of his level.</param>
    /// <param name="buttons">From the side at which lines end.</param>
    public static Node Build(Friend person, ProfileData profile, ILocalizedString? note, params ReadOnlySpan<Node> buttons)
    {
        var avatar = AvatarView.Build(Face);
        // For somebody who isn't a real friend the profile is not applied, and the avatar stays as
        // AvatarView built it.
        if (person.IsRealFriend) avatar.UpdateVisuals(profile);
        var name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        name.LocalizedString = Localization.Literal(person.DisplayName);
        var subtitle = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        subtitle.LocalizedString = note ?? Localization.Format(Localization.Key("level_x"), Localization.Integer(person.XPLevel));
        var actions = Kit.Row("Actions", 10f, buttons);
        // The buttons gather where a line ends: on the right, or on the left in a language read
        // from the right.
        actions.Get<CultureHorizontalLayoutGroup>()!.ChildAlignment = Localization.ReadsFromRight ? TextAnchor.MiddleLeft : TextAnchor.MiddleRight;
        return new Node(person.UserId, Kit.Panel("card/plain"))
        {
            avatar.Node.At(TextAnchor.MiddleLeft, 10f),
            new Node("Name", name).Sized(330f, 40f).At(TextAnchor.UpperLeft, Face + 26f, -14f),
            new Node("Subtitle", subtitle).Sized(330f, 32f).At(TextAnchor.UpperLeft, Face + 26f, -54f),
            actions.Sized(350f, 76f).At(TextAnchor.MiddleRight, -14f),
        }.InReadingOrder().Fixed(Width, Height);
    }

    public static Node Button(string name, ButtonStyleType style, string textKey, Action action, float width = 150f)
    {
        var button = Kit.Button(name, style, textKey, FontSize.Size22);
        button.Clicked += () => Click(action);
        return button.Node.Fixed(width, 62f);
    }

    /// <param name="isInteractable">Else it is pale, and says that it is done.</param>
    public static Node SignButton(string name, ButtonStyleType style, string sign, Action action, bool isInteractable = true)
    {
        // When it is not interactable, the style and sign that were passed in are ignored in
        // favour of the pale check mark.
        var button = isInteractable ? Kit.SignButton(name, style, sign, 62f) : Kit.SignButton(name, ButtonStyleType.EditButton, "check", 62f);
        button.Interactable = isInteractable;
        button.Clicked += () => Click(action);
        return button.Node.Fixed(62f, 62f);
    }

    /// <summary>In place of what can't be done before then.</summary>
    public static Node Countdown(DateTime end)
    {
        var timer = new DateTimeTimerView { TimerLabel = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18) };
        var node = new Node("Countdown", timer.TimerLabel, timer).Fixed(90f, 62f);
        // The timer is already on its node when it starts, and it counts by the anti-cheat time,
        // not plainly by the computer's clock.
        timer.StartTimer(end, useAntiCheatDateTime: true);
        return node;
    }

    private static void Click(Action action)
    {
        // The sound comes before the action, so it is started even if the action closes or
        // rebuilds the list.
        AudioManager.PlayClip(Clip.Click);
        action();
    }
}
