using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>A setting that is either on or off, as a row with a switch.</summary>
public sealed class SettingsToggle : Component
{
    /// <summary>Shown while the setting is on.</summary>
    public SceneObject on { get; set; } = null!;

    /// <summary>Shown while it is off.</summary>
    public SceneObject off { get; set; } = null!;

    /// <summary>The row, whose colour also shows whether the setting is on.</summary>
    public UiSprite labelBackground { get; set; } = null!;
}
