/*
 * Offers the advisors as two cards and passes the chosen one to TutorialProgress. Choices sets
 * their order, and BuildChoice gives each card two buttons, its face and a labelled one, that both
 * lead to Choose. _hasChosen is shared by them all and cleared at each opening, so one opening
 * yields one choice.
 */
namespace Brambleholt.Ui;

/// <summary>Two advisors, each behind a button. The first answer counts.</summary>
public sealed class TutorialCharacterSelectionPopup : Popup<TutorialCharacterSelectionPopupRequest>
{
    private static readonly TutorialCharacterType[] Choices = [TutorialCharacterType.CharacterFemale, TutorialCharacterType.CharacterMale];

    private bool _hasChosen;

    public TutorialCharacterSelectionPopup() : base(new PopupShell("TutorialCharacterSelectionPopup", 860f, 0f, "choose_your_advisor"))
    {
        Shell.CloseButton.Node.SetActive(false);
        // Two cards of 370 and the gap of 30 take 770 of the shell's 860.
        Shell.FitHeight(0f, Kit.Row("Advisors", 30f, [.. Choices.Select(BuildChoice)]));
    }

    public override string AnalyticsScreenName => "tutorial_character_selection";

    protected override void OnPopupOpen(PopupRequest request) => _hasChosen = false;

    private Node BuildChoice(TutorialCharacterType type)
    {
        var text = Kit.Text(FontSize.Size30, TextStyleType.BrownSh, minSize: FontSize.Size18);
        text.LocalizedString = Localization.Format(Localization.Key("choose_x"), type.GetName());
        var choose = Kit.Button(type.ToString(), ButtonStyleType.RectangleRoundedGreen, text);
        choose.Clicked += () => Choose(type);
        var face = new Button();
        face.Clicked += () => Choose(type);
        return new Node($"{type}Card", Kit.Panel("card/common"), face)
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(10f, 80f, 10f, 10f),
            new Node("Portrait", Kit.Icon(type.GetPicture("joy"))).Filling(20f, 92f, 20f, 14f),
            choose.Node.AlongBottom(72f, 16f, 24f, 24f),
        }.Fixed(370f, 430f);
    }

    private void Choose(TutorialCharacterType type)
    {
        if (_hasChosen) return;
        // Set before anything else, so a further tap that comes while the popup closes has no
        // effect.
        _hasChosen = true;
        AudioManager.PlayClip(Clip.Click);
        Game.TutorialProgress.ChooseTutorialCharacter(type);
        ClosePopup();
    }
}
