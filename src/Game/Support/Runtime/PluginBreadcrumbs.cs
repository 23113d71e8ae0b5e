using System.Globalization;

namespace Brambleholt.Support;

/// <summary>A step that was begun, and how long it took: so that a crash report tells what was under way.</summary>
public sealed class PluginBreadcrumb(string? name)
{
    public const double UnsetTimeSinceStartup = -1.0;

    private readonly Dictionary<string, string> _metadata = [];

    public string Name { get; } = name ?? "";

    public double StartTimeSinceStartup { get; } = PluginBreadcrumbs.RealTimeSinceStartup;

    public double CompleteTimeSinceStartup { get; private set; } = UnsetTimeSinceStartup;

    public IReadOnlyDictionary<string, string> Metadata => _metadata;

    public bool IsComplete => CompleteTimeSinceStartup >= 0.0;

    public void AddMetadata(string key, string value) => _metadata[key] = value;

    public void Complete()
    {
        if (!IsComplete) CompleteTimeSinceStartup = PluginBreadcrumbs.RealTimeSinceStartup;
    }

    /// <summary>As reports name it, with seconds since the start.</summary>
    public override string ToString()
    {
        var end = CompleteTimeSinceStartup;
        return string.Create(CultureInfo.InvariantCulture, $"{Name}: {StartTimeSinceStartup:0.00} to {(end < 0.0 ? "now" : end.ToString("0.00", CultureInfo.InvariantCulture))}");
    }
}

/// <summary>The last few steps around calls into services, from any thread. Finished ones make room first.</summary>
public static class PluginBreadcrumbs
{
    public const int MaxBreadcrumbTrail = 25;

    private static readonly List<PluginBreadcrumb> BreadcrumbTrail = [];

    public static double RealTimeSinceStartup => Clock.RealTime;

    public static PluginBreadcrumb AddBreadcrumb(string? name)
    {
        var breadcrumb = new PluginBreadcrumb(name);
        lock (BreadcrumbTrail)
        {
            BreadcrumbTrail.Add(breadcrumb);
            if (BreadcrumbTrail.Count > MaxBreadcrumbTrail)
                BreadcrumbTrail.RemoveAt(Math.Max(0, BreadcrumbTrail.FindIndex(step => step.IsComplete)));
        }

        return breadcrumb;
    }

    public static PluginBreadcrumb[] GetBreadcrumbs()
    {
        lock (BreadcrumbTrail) return [.. BreadcrumbTrail];
    }
}
