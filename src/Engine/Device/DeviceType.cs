namespace Faceoff.Engine.Device;

/// <summary>The kinds of machines that a game can run on.</summary>
public enum DeviceType
{
    Unknown = 0,
    Handheld = 1,
    Desktop = 2,
}
