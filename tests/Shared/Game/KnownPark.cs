using System.Runtime.CompilerServices;

namespace Brambleholt.Tests;

/// <summary>Tests know their way about: their new parks begin without an introduction. Those that are about it ask for it.</summary>
internal static class KnownPark
{
    [ModuleInitializer]
    internal static void Begin() => Tutorials.TutorialProgress.IsShownAround = false;
}
