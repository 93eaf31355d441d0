namespace Faceoff.Engine.Device;

/// <summary>The families of operating systems.</summary>
public enum SystemFamily
{
    Other = 0,
    Windows = 1,
    MacOS = 2,
    Linux = 3,
}
