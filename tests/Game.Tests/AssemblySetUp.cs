// Worlds and the log are shared by the whole process, as they are in the game.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
