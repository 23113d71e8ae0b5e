namespace Brambleholt.Ui;

/// <summary>The bar below the island while a guest waits to be shown something: what it is, and how long he waits. A tap in the park answers.</summary>
public sealed class VisitorQuestPopup : Popup
{
    public static readonly Template<VisitorQuestPopup> Template = new(() =>
    {
        var shell = PopupShell.Bar("VisitorQuestPopup", 760f, 150f);
        var fill = new Picture { Sprite = Sprites.Get("ui/bar/green"), Type = PictureType.Filled, Touchable = false };
        var name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        var cancel = Kit.SignButton("Cancel", ButtonStyleType.CloseButton, "close", 80f);
        var popup = new VisitorQuestPopup { Shell = shell, Building = Kit.Icon(), BuildingName = name, TimeBar = fill };
        // Room for the longest name, in every language.
        shell.Ribbon.Sized(740f, 60f);
        shell.Content.Add(new Node("Building", popup.Building).Sized(120f, 96f).At(TextAnchor.MiddleLeft, 6f));
        shell.Content.Add(new Node("Name", name).Sized(460f, 44f).At(TextAnchor.UpperLeft, 146f, -6f));
        shell.Content.Add(new Node("Time", Kit.Panel("bar")) { new Node("Fill", fill).Filling(3f, 3f, 3f, 3f).TurnedToReader() }.Sized(460f, 34f).At(TextAnchor.LowerLeft, 146f, 8f));
        shell.Content.Add(cancel.Node.Sized(80f, 80f).At(TextAnchor.MiddleRight, -4f));
        shell.Content.InReadingOrder();
        cancel.Clicked += popup.OnCloseClicked;
        return shell.Complete(popup);
    });

    private GameplayModeManager? _gameplayModeManager;
    private VisitorQuest? _quest;

    public required Picture Building { get; init; }

    public required OMBText BuildingName { get; init; }

    public required Picture TimeBar { get; init; }

    public override string AnalyticsScreenName => "visitor_quest";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _gameplayModeManager = model.Game!.GameplayModeManager;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        _quest = GetRequest<VisitorQuestPopupRequest>().VisitorQuest;
        _quest.QuestEndedEvent += OnQuestEnded;
        _gameplayModeManager!.SetActiveMode(GameplayModeManager.GamePlayMode.VisitorQuestMode);
        _gameplayModeManager.BuildingChosen = _quest.SelectBuilding;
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
        _gameplayModeManager!.BuildingChosen = null;
        _gameplayModeManager.SetActiveModeIfCurrentWasMode(GameplayModeManager.GamePlayMode.VisitorQuestMode, GameplayModeManager.GamePlayMode.Normal);
    }

    private void OnQuestEnded(VisitorQuest quest, bool success)
    {
        AudioManager.PlayClip(success ? Clip.QuestComplete : Clip.PopupClose);
        OnCloseClicked();
    }
}
