using Xunit.Abstractions;
using Xunit.Sdk;

// The engine's clock, log and scenes are one for the whole program, so tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Brambleholt.Tests;

/// <summary>The same order in every run: what passes here passes elsewhere, and what fails can be seen to fail again.</summary>
public sealed class ByName : ITestCollectionOrderer, ITestCaseOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal);

    public IEnumerable<T> OrderTestCases<T>(IEnumerable<T> cases) where T : ITestCase =>
        cases.OrderBy(test => test.DisplayName, StringComparer.Ordinal);
}
