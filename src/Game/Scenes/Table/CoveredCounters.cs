namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Takes a seat's counters away while a word lies across the ring: of 18 half covered, 8 would be left.</summary>
public sealed class CoveredCounters : Component
{
    public SceneObject[] Counters { get; set; } = [];

    /// <summary>What is shown at times.</summary>
    public SceneObject[] Marks { get; set; } = [];

    protected override void OnLateUpdate()
    {
        var isCovered = Array.Exists(Marks, static mark => mark.IsActive);
        foreach (var counter in Counters) counter.IsActive = !isCovered;
    }
}
