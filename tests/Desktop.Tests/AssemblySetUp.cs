// Run the tests one after another: they share one window and one sound device.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
