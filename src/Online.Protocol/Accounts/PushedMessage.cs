namespace Faceoff.Online.Protocol.Accounts;

/// <summary>A script message or an achievement from the service, which repeats it until its id is confirmed.</summary>
/// <param name="Id">The id that confirms the message.</param>
/// <param name="Script">Null for an achievement.</param>
/// <param name="Achievement">Null for a script message.</param>
/// <param name="IsQuestion">Whether only the player's answer confirms the message. Until then each run of the game gets it again.</param>
public sealed record PushedMessage(Guid Id, ScriptMessage? Script = null, EarnedAchievement? Achievement = null, bool IsQuestion = false);
