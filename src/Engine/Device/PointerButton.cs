namespace Faceoff.Engine.Device;

/// <summary>The buttons of a mouse. A finger counts as the primary one.</summary>
public enum PointerButton
{
    Primary,
    Secondary,
    Middle,
}
