/*
 * Ties the bar to one quest for as long as it is open: opening listens for the quest's end, offers
 * SelectBuilding as the answer to taps and shows what is wanted, and OnFrame copies the time left
 * into the bar. The end of the quest plays a sound and asks for closing. Release then lets go of
 * the quest, aborts it and stops asking.
 */
namespace Brambleholt.Ui;

/// <summary>The bar below the island while a guest waits to be shown something: what it is, and how long he waits. A tap in the park answers.</summary>
public sealed class VisitorQuestPopup : GuidePopup<VisitorQuestPopupRequest>
{
    private VisitorQuest? _quest;

    public VisitorQuestPopup() : base("VisitorQuestPopup", 150f, GameplayModeManager.GamePlayMode.VisitorQuestMode)
    {
        Shell.Content.Add(new Node("Name", BuildingName).Sized(460f, 44f).At(TextAnchor.UpperLeft, 146f, -6f));
        Shell.Content.Add(
            new Node("Time", Kit.Panel("bar"))
            {
                new Node("Fill", TimeBar).Filling(3f, 3f, 3f, 3f).TurnedToReader(),
            }.Sized(460f, 34f).At(TextAnchor.LowerLeft, 146f, 8f));
        Shell.Content.InReadingOrder();
    }

    public OMBText BuildingName { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);

    public Picture TimeBar { get; } = new() { Sprite = Sprites.Get("ui/bar/green"), Type = PictureType.Filled, Touchable = false };

    public override string AnalyticsScreenName => "visitor_quest";

    protected override void OnPopupOpen(PopupRequest request)
    {
        _quest = Request.VisitorQuest;
        _quest.QuestEndedEvent += OnQuestEnded;
        Ask(_quest.Walker, _quest.SelectBuilding);
        var wanted = _quest.Building;
        // A habitat with a current species is shown by that species' picture and name. A habitat
        // without one, or any other building, is shown by its own.
        var species = (wanted as HabitatBuilding)?.CurrentSpecies;
        Wanted.Sprite = Sprites.Get(species is null ? $"building/{wanted.BaseKey}" : $"{species.AssetName}/male");
        BuildingName.LocalizedString = species?.LocalizedName ?? wanted.BuildingProperties.LocalizedName;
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
        // The field is emptied and the handler removed before the abort, so an end event raised by
        // AbortQuest can't come back here to play a sound and close once more.
        _quest = null;
        quest.QuestEndedEvent -= OnQuestEnded;
        quest.AbortQuest();
        StopAsking();
    }

    private void OnQuestEnded(VisitorQuest quest, bool success)
    {
        AudioManager.PlayClip(success ? Clip.QuestComplete : Clip.PopupClose);
        OnCloseClicked();
    }
}
