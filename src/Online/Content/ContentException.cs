namespace Faceoff.Online.Content;

/// <summary>A content file with which the service refuses to start; the message names the file, the line and the reason.</summary>
public sealed class ContentException(string file, long line, string reason) : Exception($"{file}, line {line}: {reason}");
