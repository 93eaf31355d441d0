// Worlds and the log are shared by the whole process, as they are in the game: one test at a time. Only those that load a game of its own for
// each client run beside them, and stand in collections of their own.
[assembly: CollectionBehavior(CollectionBehavior.CollectionPerAssembly)]
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.Collections)]
