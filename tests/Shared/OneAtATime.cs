// The engine's clock, log and scenes are one for the whole program, so tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
