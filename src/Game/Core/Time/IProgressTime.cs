namespace Brambleholt.Core;

/// <summary>Something that takes its time, as a bar shows it.</summary>
public interface IProgressTime
{
    /// <summary>The clock, where something can make it faster.</summary>
    IBaseTimeGroup? TimeGroup { get; }

    double TimeLeft { get; }

    float CompletionPercentage { get; }
}
