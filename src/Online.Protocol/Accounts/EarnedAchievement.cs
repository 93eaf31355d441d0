namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Tells the game, once, that an achievement or mission has reached its target.</summary>
public sealed record EarnedAchievement(string Name, string ShortCode);
