namespace Brambleholt.Tests.Ui;

public sealed class GoodbyeTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Whoever_goes_back_to_the_wild_is_thanked_for_at_once_and_then_seen_off()
    {
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        var zebra = (Animal)_park.MoveIn("zebra.adultMale", home);
        zebra.FinishRevealingObject();
        zebra.RegisterParents(zebra);
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        var popups = _park.ShowPopups();
        _park.Game.PopupManager.RequestSinglePopup(new AnimalReleaseToWildlifePopupRequest(zebra));
        _park.App.Step(times: 60);

        Assert.IsType<AnimalReleaseToWildlifePopup>(popups.TopPopup).OnReleaseClicked();
        Assert.Equal((0, (long)zebra.SpeciesProperties.WildlifePoints), (home.Grid.TotalAnimals, _park.Balance.GetValue(CurrencyType.WildlifeToken)));
        Assert.Contains(_park.Game.JournalManager.Entries, entry => entry.Properties.Type == AchievementType.ReleaseAnimal && entry.AnimalName == zebra.Name);
        _park.Game.CutsceneManager.TryStartNext();
        Assert.Same(zebra, Assert.IsType<CutsceneShot.Leave>(_park.Game.CutsceneManager.ActiveCutscene!.Shots[0]).Animal);
    }
}
