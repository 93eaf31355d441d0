namespace Faceoff.Online.Hosting;

/// <summary>A wrong setting keeps the service from starting. The message names it and the reason.</summary>
public sealed class OnlineSettingsException(string message) : Exception(message);
