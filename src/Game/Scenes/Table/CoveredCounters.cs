namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Hides a seat's counters while a text such as "BUSTED" covers them: a half-covered 18 would look like an 8.</summary>
public sealed class CoveredCounters : Component
{
    public SceneObject[] Counters { get; set; } = [];

    /// <summary>The texts that can cover the seat's counters, such as "BUSTED".</summary>
    public SceneObject[] Marks { get; set; } = [];

    protected override void OnLateUpdate()
    {
        var isCovered = Array.Exists(Marks, static mark => mark.IsActive);
        foreach (var counter in Counters) counter.IsActive = !isCovered;
    }
}
