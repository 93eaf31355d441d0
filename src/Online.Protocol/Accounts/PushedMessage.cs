namespace Faceoff.Online.Protocol.Accounts;

/// <summary>What the service pushes over the wire: one of the two kinds, repeated until its id is confirmed.</summary>
public sealed record PushedMessage(Guid Id, ScriptMessage? Script = null, EarnedAchievement? Achievement = null);
