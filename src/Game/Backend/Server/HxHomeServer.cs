namespace Faceoff.GameCore.Backend;

/// <summary>The services that are reached as web pages, beside the connection to the account.</summary>
public sealed class HxHomeServer
{
    public HxHomeAuthenticate authenticate { get; } = new();

    public HxHomeContuctUs hxHomeContuctUs { get; } = new();
}
