namespace Faceoff.Online.Hosting;

/// <summary>Lets the runtime keep as many buffers in reserve as thousands of connections use at a time.</summary>
internal static class SpareBuffers
{
    // For each core. With the runtime's own 32 most were thrown away and made anew: three quarters of all garbage on a full service.
    private const string Most = "256";

    /// <summary>To be called before all else: the runtime reads this once, from the environment.</summary>
    public static void Keep() => Environment.SetEnvironmentVariable("DOTNET_SYSTEM_BUFFERS_SHAREDARRAYPOOL_MAXARRAYSPERPARTITION", Most);
}
