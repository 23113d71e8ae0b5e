namespace Brambleholt.Tutorials;

/// <summary>Who has found the harbour long before he can set sail is told what he looks at.</summary>
public sealed class FirstMapTutorial(Game game) : Tutorial(TutorialType.FirstMap, game)
{
    private const int Islands = 1;

    public override bool CanBegin => Window is WorldMapPopupRequest && Game.TutorialProgress.IsIntroductionFinished
        && !Game.TutorialProgress.IsCompleted(TutorialType.WorldMap) && Game.IslandsManager.IslandsUnlocked == 1;

    public override TutorialStep? FindStep() => Heard > 0 || Window is not WorldMapPopupRequest ? null : Say(Islands, Localization.Key("first_look_at_map"));
}
