namespace Faceoff.Online.Protocol.Accounts;

/// <summary>What the service pushes over the wire: one of the two kinds, repeated until its id is confirmed.</summary>
/// <param name="Id">The message's own.</param>
/// <param name="Script">The first kind.</param>
/// <param name="Achievement">The second.</param>
/// <param name="IsQuestion">It is confirmed only when the player has answered. Until then each run of the game gets it again.</param>
public sealed record PushedMessage(Guid Id, ScriptMessage? Script = null, EarnedAchievement? Achievement = null, bool IsQuestion = false);
