/*
 * Turns what a guest passes, and what opens or goes in the park, into a change of his one current
 * emotion. LookAround runs for each tile that he reaches: it settles a solved problem first, then
 * searches the neighbouring tiles, for a building that serves his need if he has a problem, or
 * else for a nuisance that makes him angry. OnBuildingOpened and OnLoss ask his favourites
 * instead. Changes end in UpdateEmotion, directly or by way of OnProblemSolved.
 */
namespace Brambleholt.World;

/// <summary>What he sees on the way, tile by tile, and makes of it.</summary>
public sealed partial class GuestWalker
{
    /// <summary>
    /// Both counters run on from tile to tile; they return to zero when they have made him angry or
    /// when ComeBack begins a new visit.
    /// </summary>
    private int _numberOfTrashSeen;
    private int _numberOfWitheredFlowersSeen;

    /// <summary>There is something new in the park. Who has waited for it shows it.</summary>
    public void OnBuildingOpened(Building building)
    {
        // If the thing whose loss angers him is back, the chance is 1 instead of the usual number.
        var hasMissedIt = CurrentEmotion?.AngryProblem?.Lost is { IsBack: true };
        if (_favoriteObjects.Any(favorite => favorite.IsDelightedBy(building, hasMissedIt ? 1f : Numbers.GuestApplyDesiredObjectChance)))
        {
            // A guest with a problem keeps it, but the return still spares his favourites a new
            // choice.
            if (CurrentEmotion is not { IsProblem: true }) UpdateEmotion(WalkerEmotionType.Happy);
            return;
        }

        foreach (var favorite in _favoriteObjects) favorite.TrySetFavoriteObject();
    }

    /// <summary>Something isn't there any more. Who came for it misses it; who was angry at it has nothing left to mind.</summary>
    public void OnLoss()
    {
        // TryMiss comes before MindsLoss, so each favourite is asked even when he is in no mood to
        // be angry.
        foreach (var favorite in _favoriteObjects)
            if (favorite.TryMiss() is { } lost && MindsLoss()) UpdateEmotion(WalkerEmotionType.Angry, new WalkerEmotionAngryProblem(favorite.LossReason, Lost: lost));
        // This goes past OnProblemSolved: nobody has helped him, so no help is counted and no time
        // of forced happiness begins.
        if (CurrentEmotion?.AngryProblem is { IsGone: true }) UpdateEmotion(WalkerEmotionType.Happy);
    }

    /// <summary>
    /// The draw comes last, and only when all else allows anger.
    /// </summary>
    private bool MindsLoss() => CurrentEmotion is not { IsProblem: true } && !IsForcedHappy
        && CanHaveProblematicEmotion && _canHaveAngryEmotion() && Rng.Value <= Numbers.GuestProblemFavoriteObjectRemovedAngryChance;

    private void LookAround(GridIndex tile)
    {
        if (CurrentEmotion is not { } emotion || IsForcedHappy) return;
        if (emotion.SolvableProblem is { IsSolved: true })
        {
            // Thanks must come first: OnProblemSolved turns this same emotion object into Happy,
            // and the deed for an angry guest would be lost.
            ThankPlayer(emotion);
            OnProblemSolved();
            return;
        }

        // Most guests have nothing to look out for: the player has no such troubles yet, or enough of them.
        if (!emotion.IsProblem && !CanHaveProblematicEmotion) return;
        // Anger has no category of building that cures it, so he walks on; this also keeps the
        // lookup in the loop from failing on a missing key.
        if (emotion.IsProblem && !WalkerEmotionToBuildingCategoryMapping.ContainsKey(emotion.EmotionType)) return;
        // Asked once for the tile, so that one answer holds for all its neighbours.
        var canGetAngry = !emotion.IsProblem && _canHaveAngryEmotion();
        foreach (var direction in DirectionExtensions.OrdinalDirections)
        {
            if (Island.IsometricGrid.FindGridObject(tile.GetNeighbour(direction)) is not { } neighbour) continue;
            if (emotion.IsProblem)
            {
                if (neighbour is not Building building || !IsServing(building, WalkerEmotionToBuildingCategoryMapping[emotion.EmotionType])) continue;
                // Without guidance he is cured all the same, but no deed is reported.
                if (emotion.IsHelpGiven) ThankPlayer(emotion);
                OnProblemSolved();
                return;
            }

            if (FindNuisance(neighbour, canGetAngry) is not { } problem) continue;
            UpdateEmotion(WalkerEmotionType.Angry, problem);
            return;
        }
    }

    /// <summary>Who merely comes by something that he needs has helped himself.</summary>
    private void ThankPlayer(WalkerEmotion emotion)
    {
        Services.GameStats.Deeds.Report(new Deed(DeedType.GuestHelped, this));
        if (emotion.EmotionType == WalkerEmotionType.Angry) Services.GameStats.Deeds.Report(new Deed(DeedType.AngryGuestHelped, this));
    }

    private WalkerEmotionAngryProblem? FindNuisance(IGridObject neighbour, bool canGetAngry)
    {
        var walkers = _dependencies.WalkersProperties;
        // The first arm that fits decides. Litter and withered flowers are counted even while he
        // can't get angry, which is why canGetAngry is tested inside IsTooMuch there. A habitat
        // taken by its arm doesn't reach the power check below, even if nothing is found wrong
        // with it.
        return neighbour switch
        {
            Road { TrashSpawnerModule.HasTrash: true } when IsTooMuch(ref _numberOfTrashSeen, walkers.GuestProblemWalkByTrashThreshold) =>
                new WalkerEmotionAngryProblem(WalkerEmotionAngryReason.DirtyPark),
            SpecialDecorationBuilding { DeteriorationModule.CurrentState: SpecialDecorationState.Deteriorated }
                when IsTooMuch(ref _numberOfWitheredFlowersSeen, walkers.GuestProblemWalkByFlowersThreshold) =>
                new WalkerEmotionAngryProblem(WalkerEmotionAngryReason.WitheredFlowers),
            HabitatBuilding { Grid.HasRevealedAnimal: true } habitat when canGetAngry => FindNuisance(habitat),
            Building { IsActive: true } building and INeedPower { PowerModule: { IsProvided: false } power } when canGetAngry && IsTooLong(power.InactiveTime) =>
                new WalkerEmotionAngryProblem(WalkerEmotionAngryReason.UnpoweredBuilding, building),
            FacilityBuilding { CanDisappoint: true, UpgradeModule: var upgrades } shop
                when canGetAngry && upgrades.Level <= walkers.GuestProblemDisappointingFacilityMaxLevel && IsDull(upgrades.LastUpgradeTime) && upgrades.TimedUpgradeAvailable =>
                new WalkerEmotionAngryProblem(WalkerEmotionAngryReason.DisappointingFacility, shop),
            RideBuilding { StagesModule.IsOperational: true } ride when canGetAngry => FindNuisance(ride),
            _ => null,
        };

        // With a threshold of 3, the first two sightings give false and the third gives true and
        // starts again from 0. If he can't get angry at the third, the count stays, and the next
        // sighting at which he can is enough.
        bool IsTooMuch(ref int seen, int threshold)
        {
            seen++;
            if (!canGetAngry || seen < threshold) return false;
            seen = 0;
            return true;
        }
    }

    private WalkerEmotionAngryProblem? FindNuisance(RideBuilding ride)
    {
        // Neglected needs go before dullness, and the needed currency picks the reason. A ride
        // that is merely dull counts only if a stage or a special effect can be upgraded, so that
        // the player can do something about it.
        WalkerEmotionAngryReason? reason =
            !ride.NeedsModule.IsActive && IsTooLong(ride.NeedsModule.InactiveTime) ? ride.NeedsModule.CurrentNeedsType switch
            {
                CurrencyType.Soap => WalkerEmotionAngryReason.DirtyAttraction,
                CurrencyType.Grease => WalkerEmotionAngryReason.UnmaintainedAttraction,
                _ => WalkerEmotionAngryReason.BrokenAttraction,
            }
            : ride.CanDisappoint && ride.StagesModule.Level <= Numbers.GuestProblemDisappointingAttractionMaxStage && IsDull(ride.LastUnlockTime)
                && (ride.StagesModule.CanUpgrade || ride.SpecialEffects.Any(static effect => effect.CanUpgrade)) ? WalkerEmotionAngryReason.DisappointingAttraction
            : null;
        return reason is { } found ? new WalkerEmotionAngryProblem(found, ride) : null;
    }

    private WalkerEmotionAngryProblem? FindNuisance(HabitatBuilding habitat)
    {
        // The order is the priority: keepers, then hunger, then dullness. A recent change ends the
        // search before the last four reasons; a long unchanged home with one animal and no hut is
        // called lonely, not short of a hut.
        WalkerEmotionAngryReason? reason =
            !habitat.ZookeepersModule.IsProvided && IsTooLong(habitat.ZookeepersModule.InactiveTime) ? WalkerEmotionAngryReason.UnprovisionedHabitat
            : !habitat.NeedsModule.IsFulfilled && IsTooLong(habitat.NeedsModule.InactiveTime) ? WalkerEmotionAngryReason.DisappointingHabitatHungryAnimals
            : !IsDull(habitat.LastObjectStateChange) ? null
            : habitat.Grid.TotalAnimals == 1 ? WalkerEmotionAngryReason.DisappointingHabitatLonelyAnimal
            : !habitat.HasObject(HabitatObjectType.SleepingHut) ? WalkerEmotionAngryReason.DisappointingHabitatMissingSleepingHut
            : !habitat.HasObject(HabitatObjectType.Toy) ? WalkerEmotionAngryReason.DisappointingHabitatMissingToy
            : IsBare(habitat) ? WalkerEmotionAngryReason.DisappointingHabitatLackOfDecorations
            : null;
        return reason is { } found ? new WalkerEmotionAngryProblem(found, habitat) : null;
    }

    /// <summary>Nothing pretty is in it, though there is room.</summary>
    private bool IsBare(HabitatBuilding habitat) =>
        habitat.Grid.TotalPercentageOfGridObjects(static thing => thing is HabitatObject { Properties.ObjectType: HabitatObjectType.Decoration })
            < Numbers.GuestProblemNotEnoughHabitatDecorationsPercentage
        && habitat.TryFindSpace(GridSize.One, out _);

    /// <summary>Everybody can forget something. After a while it shows.</summary>
    private bool IsTooLong(DateTime? since) => since is { } time && SecondsSince(time) >= Numbers.GuestProblemInactiveBuildingThresholdInSeconds;

    private bool IsDull(DateTime unchangedSince) => SecondsSince(unchangedSince) >= Numbers.GuestProblemDisappointingObjectThresholdInSeconds;

    private static double SecondsSince(DateTime time) => (AntiCheatDateTime.UtcNow - time).TotalSeconds;
}
