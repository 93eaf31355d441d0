// Most tests share the game's static data, so they run one at a time. Test classes with their own `[Collection]` use separate copies of the game,
// and run in parallel.
[assembly: CollectionBehavior(CollectionBehavior.CollectionPerAssembly)]
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.Collections)]
