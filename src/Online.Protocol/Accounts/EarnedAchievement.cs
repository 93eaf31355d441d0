namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Pushed once when an achievement or mission reaches its target.</summary>
public sealed record EarnedAchievement(string Name, string ShortCode);
