namespace Brambleholt.Ui;

/// <summary>The bar below the island while a guest waits to be shown something: what it is, and how long he waits. A tap in the park answers.</summary>
public sealed class VisitorQuestPopup : Popup<VisitorQuestPopupRequest>
{
    private VisitorQuest? _quest;

    public VisitorQuestPopup() : base(PopupShell.Bar("VisitorQuestPopup", 760f, 150f))
    {
        var cancel = Kit.SignButton("Cancel", ButtonStyleType.CloseButton, "close", 80f);
        // Room for the longest name, in every language.
        Shell.Ribbon.Sized(740f, 60f);
        Shell.Content.Add(new Node("Building", Building).Sized(120f, 96f).At(TextAnchor.MiddleLeft, 6f));
        Shell.Content.Add(new Node("Name", BuildingName).Sized(460f, 44f).At(TextAnchor.UpperLeft, 146f, -6f));
        Shell.Content.Add(new Node("Time", Kit.Panel("bar")) { new Node("Fill", TimeBar).Filling(3f, 3f, 3f, 3f).TurnedToReader() }.Sized(460f, 34f).At(TextAnchor.LowerLeft, 146f, 8f));
        Shell.Content.Add(cancel.Node.Sized(80f, 80f).At(TextAnchor.MiddleRight, -4f));
        Shell.Content.InReadingOrder();
        cancel.Clicked += OnCloseClicked;
    }

    public Picture Building { get; } = Kit.Icon();

    public OMBText BuildingName { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);

    public Picture TimeBar { get; } = new() { Sprite = Sprites.Get("ui/bar/green"), Type = PictureType.Filled, Touchable = false };

    public override string AnalyticsScreenName => "visitor_quest";

    protected override void OnPopupOpen(PopupRequest request)
    {
        _quest = Request.VisitorQuest;
        _quest.QuestEndedEvent += OnQuestEnded;
        Game.GameplayModeManager.SetActiveMode(GameplayModeManager.GamePlayMode.VisitorQuestMode);
        Game.GameplayModeManager.BuildingChosen = _quest.SelectBuilding;
        var wanted = _quest.Building;
        var species = (wanted as HabitatBuilding)?.CurrentSpecies;
        Building.Sprite = Sprites.Get(species is null ? $"building/{wanted.BaseKey}" : $"animal/{species.FullBaseKey}/male");
        BuildingName.LocalizedString = species?.LocalizedName ?? wanted.BuildingProperties.LocalizedName;
        Shell.Title.LocalizedString = Localization.Format(Localization.Key("guest_asks_for_the_way"), Localization.Literal(_quest.Walker.Name ?? ""));
        TimeBar.FillAmount = 1f;
    }

    protected override void OnFrame()
    {
        if (_quest is not null) TimeBar.FillAmount = _quest.TimeLeftProgress;
    }

    /// <summary>Who goes away leaves the guest to himself.</summary>
    protected override void Release()
    {
        if (_quest is not { } quest) return;
        _quest = null;
        quest.QuestEndedEvent -= OnQuestEnded;
        quest.AbortQuest();
        Game.GameplayModeManager.BuildingChosen = null;
        Game.GameplayModeManager.SetActiveModeIfCurrentWasMode(GameplayModeManager.GamePlayMode.VisitorQuestMode, GameplayModeManager.GamePlayMode.Normal);
    }

    private void OnQuestEnded(VisitorQuest quest, bool success)
    {
        AudioManager.PlayClip(success ? Clip.QuestComplete : Clip.PopupClose);
        OnCloseClicked();
    }
}
