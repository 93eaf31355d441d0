namespace Faceoff.Online.Content;

/// <summary>A notice in the languages of the game.</summary>
public sealed record Notice(NoticeText English, NoticeText Italian)
{
    public NoticeText In(string language) => language == Languages.Italian ? Italian : English;
}
