using System.Collections;

namespace Brambleholt.Ui;

/// <summary>
/// Everybody in the park whose childhood is over, side by side. One tap lets them all grow up; whoever is dear to the player as he is
/// has his own choices.
/// </summary>
public sealed class AnimalsMaturePopup : Popup<AnimalsMaturePopupRequest>
{
    private const float Spacing = 14f;
    private const float RowHeight = GrownBabyCard.Height + 20f;

    /// <summary>Of a longer row the next card shows by half: whoever sees it drags.</summary>
    private const float MostCards = 4.4f;

    /// <summary>Then everybody has seen how large they are, and the window goes by itself.</summary>
    private const float SecondsToMarvel = 3f;

    private readonly Node _area;
    private readonly Node _row;
    private readonly List<GrownBabyCard> _cards = [];

    public AnimalsMaturePopup() : base(new PopupShell("AnimalsMaturePopup", 1000f, 0f, "all_grown_title"))
    {
        (_area, _row) = Kit.ScrollRow("Babies", Spacing, new Insets(4f, 10f, 4f, 10f));
        Shell.FitHeight(16f, _area, Kit.ButtonRow(AllGrowUp.Node.Preferring(380f, 80f), Done.Node.Preferring(240f, 80f)));
        Shell.Root.Add(Confetti.Node.At(TextAnchor.MiddleCenter, 0f, 120f));
        FirstMoment.Protect(AllGrowUp);
        AllGrowUp.Clicked += OnAllGrowUpClicked;
        Done.Clicked += OnCloseClicked;
    }

    public OMBButton AllGrowUp { get; } = Kit.Button("AllGrowUp", ButtonStyleType.RectangleLargeRoundedGreen, "all_may_grow_up");

    public OMBButton Done { get; } = Kit.Button("Done", ButtonStyleType.RectangleLargeRoundedGreen, "button.done");

    public Engine.Animation.Particles Confetti { get; } = Kit.Particles("Confetti", UiParticleLooks.Confetti);

    public override string AnalyticsScreenName => "animals_mature";

    /// <summary>They are grown up at once; what follows is only for the eyes.</summary>
    public void OnAllGrowUpClicked()
    {
        foreach (var card in _cards) card.GrowUp(Game.WarehouseManager);
        Celebrate();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        foreach (var baby in Request.Animals)
        {
            var card = new GrownBabyCard(baby);
            card.GrowUpClicked += () =>
            {
                card.GrowUp(Game.WarehouseManager);
                Celebrate();
            };
            card.StaySmallClicked += () => PopupManager.RequestInActiveSequence(new AnimalMaturesPopupRequest(baby));
            _cards.Add(card);
            _row.Add(card.Node);
        }

        var width = Math.Min(_cards.Count, MostCards) * (GrownBabyCard.Width + Spacing) - Spacing + 8f;
        _area.Fixed(width, RowHeight);
        Shell.SetWidth(Math.Max(620f, width + Shell.Margins));
        _row.RequireBox().AnchoredPosition = Vector2.Zero;
        ShowWhetherSettled(false);
    }

    /// <summary>The window about one of them may have settled it.</summary>
    protected override void OnFocusChanged()
    {
        if (!IsInFocus || !IsOpen) return;
        foreach (var card in _cards) card.Refresh();
        CloseWhenSettled();
    }

    protected override void OnPopupClosed()
    {
        foreach (var card in _cards) card.Node.Destroy();
        _cards.Clear();
        base.OnPopupClosed();
    }

    private void Celebrate()
    {
        Confetti.Play();
        AudioManager.PlayClip(Clip.UpgradeBuilding);
        CloseWhenSettled();
    }

    private void CloseWhenSettled()
    {
        if (Done.Node.Active || _cards.Count == 0 || _cards.Exists(static card => !card.IsSettled)) return;
        ShowWhetherSettled(true);
        Run(CloseSoon());
    }

    private void ShowWhetherSettled(bool isSettled)
    {
        AllGrowUp.Node.SetActive(!isSettled);
        Done.Node.SetActive(isSettled);
    }

    private IEnumerator CloseSoon()
    {
        yield return Wait.Seconds(SecondsToMarvel);
        OnCloseClicked();
    }
}
