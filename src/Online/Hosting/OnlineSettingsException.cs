namespace Faceoff.Online.Hosting;

/// <summary>A setting with which the service refuses to start; the message says which and why.</summary>
public sealed class OnlineSettingsException(string message) : Exception(message);
