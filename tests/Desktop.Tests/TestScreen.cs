namespace Faceoff.Desktop.Tests;

internal static class TestScreen
{
    /// <summary>Skips the test if the machine has no screen to open a window on, which happens only on Linux.</summary>
    public static void Require() =>
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "", "There is no screen");
}
