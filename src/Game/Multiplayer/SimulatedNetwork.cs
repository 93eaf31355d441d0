using Faceoff.Engine.Gui;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>Simulates a bad connection, for debugging: room events arrive late, or in bursts.</summary>
internal sealed class SimulatedNetwork
{
    /// <summary>Seconds by which all room events are delayed.</summary>
    public readonly DebugNumber networkLatency = new("Simulate network latency (sec)", 0f);

    private readonly DebugNumber networkBurstDelay = new("Max time to delay burst events", 5f);
    private readonly DebugNumber networkNumBurst = new("Simulate burst events", 3f);
    private double nextBurst;
    private bool isUsingSimulatedNetworkBurst;
    private bool isProcessingSimulatedNetworkBurst;

    public float TimeLeftToBurst => (float)(nextBurst - Clock.RealTime);

    private static Clock Clock => World.Current.Clock;

    /// <summary>Called when a room event was queued. A simulated burst holds events back for a time after the first one, then releases all.</summary>
    /// <param name="waiting">The number of events in the queue.</param>
    public void OnEventQueued(int waiting)
    {
        if (isUsingSimulatedNetworkBurst && !isProcessingSimulatedNetworkBurst && waiting == 1) ScheduleBurst();
    }

    /// <summary>Returns whether the next event may be processed. A simulated burst holds events back, and then lets all through.</summary>
    /// <param name="waiting">The number of events in the queue, including this one.</param>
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
