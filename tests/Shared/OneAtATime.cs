using Xunit.Abstractions;
using Xunit.Sdk;

// The engine's clock, log and scenes are one for the whole program, so tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Brambleholt.Tests;

/// <summary>
/// The same order in every run: what passes here passes elsewhere, and what fails can be seen to fail again.
/// Large projects are run by several processes at once; TEST_SHARE says which classes are this one's: "1/3" takes every third.
/// </summary>
public sealed class ByName : ITestCollectionOrderer, ITestCaseOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections)
    {
        var share = (Environment.GetEnvironmentVariable("TEST_SHARE") ?? "1/1").Split('/').Select(int.Parse).ToArray();
        return collections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal)
            .Where((_, index) => index % share[1] == share[0] - 1);
    }

    public IEnumerable<T> OrderTestCases<T>(IEnumerable<T> cases) where T : ITestCase =>
        cases.OrderBy(test => test.DisplayName, StringComparer.Ordinal);
}
