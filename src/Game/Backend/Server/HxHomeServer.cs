namespace Faceoff.GameCore.Backend;

/// <summary>The requests that the game sends to the service's web pages.</summary>
public sealed class HxHomeServer
{
    public HxHomeAuthenticate authenticate { get; } = new();

    public HxHomeContuctUs hxHomeContuctUs { get; } = new();
}
