namespace Faceoff.Online.Content;

/// <summary>The three lines of a notice in one language.</summary>
public sealed record NoticeText(string Title, string Subtitle, string Summary);
