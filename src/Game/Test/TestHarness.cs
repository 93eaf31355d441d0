namespace Faceoff.GameCore.Test;

/// <summary>The place for staged games. None is ever staged in the game that players get; only its scripts' pace is kept here.</summary>
public sealed class TestHarness : HxInstance<TestHarness>
{
    /// <summary>Seconds between two commands of a script; below 0 when the script doesn't say.</summary>
    public float TimeBetweenScriptedCommandsOverride { get; set; } = -1f;
}
