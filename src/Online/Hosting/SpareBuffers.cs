namespace Faceoff.Online.Hosting;

/// <summary>Lets the runtime keep enough spare buffers for thousands of connections.</summary>
internal static class SpareBuffers
{
    // The spare buffers for each core. With the runtime's default of 32, most buffers were thrown away and created again: three quarters of all garbage on a
    // full service.
    private const string Most = "256";

    /// <summary>Sets the number of spare buffers. To be called first, as the runtime reads it only once.</summary>
    public static void Keep() => Environment.SetEnvironmentVariable("DOTNET_SYSTEM_BUFFERS_SHAREDARRAYPOOL_MAXARRAYSPERPARTITION", Most);
}
