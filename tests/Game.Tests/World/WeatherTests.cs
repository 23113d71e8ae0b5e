/*
 * Checks when an island's weather begins, how it alternates with pauses and how it survives a
 * stop. The constructor listens to the weather manager and writes each change into one list, which
 * the tests compare after they have raised the level and let time pass. Without a level gained,
 * StartState changes nothing.
 */
namespace Brambleholt.Tests.World;

public sealed class WeatherTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly List<(WeatherType Type, bool Instant)> _changes = [];

    public WeatherTests() => Weather.StateChangedEvent += (type, _, instant) => _changes.Add((type, instant));

    private WeatherManager Weather => _park.Island.WeatherManager;

    private WeatherProperties Numbers => _park.Game.Properties.WeatherProperties;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_new_park_has_none_until_its_first_level_and_then_a_pause_first()
    {
        Weather.StartState();
        Assert.Empty(_changes);
        LevelUp();
        Assert.Equal([(WeatherType.Default, false)], _changes);
    }

    [Fact]
    public void Weather_and_pauses_take_turns_and_only_the_islands_own_comes()
    {
        LevelUp();
        _park.App.Step(1f, 6000);
        Assert.True(_changes.Count > 10);
        // Even places hold pauses and odd ones weather, beginning with the pause at 0.
        for (var i = 0; i < _changes.Count; i++) Assert.Equal(i % 2 == 0, _changes[i].Type == WeatherType.Default);
        var allowed = Numbers.Islands.Single(island => island.IslandId == IslandId.Island01).WeatherTypes;
        Assert.All(_changes.Where(change => change.Type != WeatherType.Default), change => Assert.Contains(change.Type, allowed));
    }

    [Fact]
    public void Weather_that_goes_on_is_simply_there_for_whoever_comes_back()
    {
        var expired = 0;
        Weather.StateExpiredEvent += () => expired++;
        LevelUp();
        // The first pause may last up to MaxCooldown, so one second more is enough.
        _park.App.StepUntil(() => Weather.CurrentWeatherType != WeatherType.Default, Numbers.MaxCooldown + 1f);
        var type = Weather.CurrentWeatherType;
        Weather.StopState();
        // The second stop finds nothing running and must not raise the event again.
        Weather.StopState();
        Assert.Equal(1, expired);
        Weather.StartState();
        Assert.Equal((type, true), _changes[^1]);

        var listener = _park.Game.IslandsManager.WeatherSystemPerformanceListener;
        // Switching the feature off ends the weather like StopState, so the count goes from 1 to
        // 2.
        listener.DisableFeature(0.0);
        Assert.Equal(2, expired);
        listener.EnableFeature();
        Assert.Equal((type, true), _changes[^1]);
    }

    private void LevelUp() => _park.Earn(CurrencyType.XP, 500);
}
