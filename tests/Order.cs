// The game's state is static: one game at a time in a process.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

// By default the order is drawn by the folder and anew for each run: a fault would then show elsewhere only.
[assembly: Xunit.TestCollectionOrderer<Xunit.v3.UnorderedTestCollectionOrderer>]
[assembly: Xunit.TestClassOrderer<Xunit.v3.UnorderedTestClassOrderer>]
[assembly: Xunit.TestMethodOrderer<Xunit.v3.UnorderedTestMethodOrderer>]
[assembly: Xunit.TestCaseOrderer<Xunit.v3.UnorderedTestCaseOrderer>]
