namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Asks for all achievements and missions, and which of them the player has earned.</summary>
public sealed class AchievementList : AccountRequest
{
    public override bool IsDurable => true;
}
