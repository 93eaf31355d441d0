namespace Faceoff.Engine.Tests;

/// <summary>A component that records its callbacks, and runs the actions that a test has set for them.</summary>
public sealed class Recorder : Component
{
    public List<string> Heard { get; set; } = [];

    /// <summary>What to do inside the callback of this name.</summary>
    public Dictionary<string, Action<Recorder>> Then { get; } = [];

    protected override void OnCreate() => Hear("create");

    protected override void OnEnable() => Hear("enable");

    protected override void OnStart() => Hear("start");

    protected override void OnUpdate() => Hear("update");

    protected override void OnLateUpdate() => Hear("late");

    protected override void OnDisable() => Hear("disable");

    protected override void OnDestroy() => Hear("destroy");

    private void Hear(string callback)
    {
        Heard.Add($"{Object.Name}.{callback}");
        if (Then.TryGetValue(callback, out var action)) action(this);
    }
}
