using Faceoff.Engine.Gui;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>A bad connection, for developers: what others tell comes late, or in bursts.</summary>
internal sealed class SimulatedNetwork
{
    /// <summary>Seconds by which everything from others is late.</summary>
    public readonly DebugNumber networkLatency = new("Simulate network latency (sec)", 0f);

    private readonly DebugNumber networkBurstDelay = new("Max time to delay burst events", 5f);
    private readonly DebugNumber networkNumBurst = new("Simulate burst events", 3f);
    private double nextBurst;
    private bool isUsingSimulatedNetworkBurst;
    private bool isProcessingSimulatedNetworkBurst;

    public float TimeLeftToBurst => (float)(nextBurst - Clock.RealTime);

    private static Clock Clock => World.Current.Clock;

    /// <summary>An event has come. The first of a burst decides how long the others may take.</summary>
    /// <param name="waiting">How many wait now.</param>
    public void OnEventQueued(int waiting)
    {
        if (isUsingSimulatedNetworkBurst && !isProcessingSimulatedNetworkBurst && waiting == 1) ScheduleBurst();
    }

    /// <summary>Whether the next event may go on. In a burst, events gather for a while, and then all go.</summary>
    /// <param name="waiting">How many wait, with this one.</param>
    public bool LetsThrough(int waiting)
    {
        if (!isUsingSimulatedNetworkBurst) return true;
        if (!GameController.Instance.IsIdle()) return false;
        var isDue = isProcessingSimulatedNetworkBurst || waiting >= networkNumBurst.Value ||
            (networkBurstDelay.Value > 0f && Clock.RealTime >= nextBurst);
        if (!isDue) return false;
        isProcessingSimulatedNetworkBurst = waiting > 1;
        ScheduleBurst();
        return true;
    }

    public void Draw(GuiCanvas gui)
    {
        networkLatency.Draw();
        networkBurstDelay.Draw();
        gui.BeginRow();
        networkNumBurst.DrawInRow();
        var isSwitched = gui.Button(isUsingSimulatedNetworkBurst ? "On" : "Off");
        gui.EndRow();
        if (!isSwitched) return;
        isUsingSimulatedNetworkBurst = !isUsingSimulatedNetworkBurst;
        if (isUsingSimulatedNetworkBurst) ScheduleBurst();
    }

    private void ScheduleBurst() => nextBurst = Clock.RealTime + networkBurstDelay.Value;
}
