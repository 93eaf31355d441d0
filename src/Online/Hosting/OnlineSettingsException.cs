namespace Faceoff.Online.Hosting;

/// <summary>Thrown if a setting is wrong, so that the service doesn't start. The message names the setting and the reason.</summary>
public sealed class OnlineSettingsException(string message) : Exception(message);
