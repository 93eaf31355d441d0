namespace Faceoff.Online.Content;

/// <summary>Thrown if a content file has a mistake, so that the service doesn't start. The message names the file, the line and the reason.</summary>
public sealed class ContentException(string file, long line, string reason) : Exception($"{file}, line {line}: {reason}");
