using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>A row with a switch, for a setting that is either on or off.</summary>
public sealed class SettingsToggle : Component
{
    /// <summary>Shown while the setting is on.</summary>
    public SceneObject on { get; set; } = null!;

    /// <summary>Shown while the setting is off.</summary>
    public SceneObject off { get; set; } = null!;

    /// <summary>The background of the setting's row. Its colour shows whether the setting is on.</summary>
    public UiSprite labelBackground { get; set; } = null!;
}
