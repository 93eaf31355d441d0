namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Asks for every achievement and mission, with those the player has earned marked.</summary>
public sealed class AchievementList : AccountRequest
{
    public override bool IsDurable => true;
}
