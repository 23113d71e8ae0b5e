namespace Brambleholt.Kinds;

/// <summary>Something that levels bring: each entry is a level from which one more may be owned. Without any there is always one.</summary>
public interface IHaveUnlockLevels
{
    IReadOnlyList<int> UnlockLevels { get; }
}

public static class UnlockLevelsExtensions
{
    extension(IHaveUnlockLevels kind)
    {
        public int FirstUnlockLevel => kind.UnlockLevels.Count > 0 ? kind.UnlockLevels[0] : 1;

        public bool IsUnlocked(int level) => kind.UnlockLevels.Count == 0 || level >= kind.UnlockLevels[0];

        public int NumberOfTimesUnlocked(int level) => kind.UnlockLevels.Count == 0 ? 1 : kind.UnlockLevels.Count(unlock => unlock <= level);

        /// <summary>Null when no later level brings more.</summary>
        public int? GetNextUnlockLevel(int level)
        {
            if (!kind.IsUnlocked(level)) return kind.UnlockLevels[0];
            foreach (var unlock in kind.UnlockLevels)
                if (unlock > level) return unlock;
            return null;
        }
    }
}
