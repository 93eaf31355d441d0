namespace Faceoff.GameCore.Test;

/// <summary>What a script can make a player do. The first six are poker moves.</summary>
public enum ScriptedCommandType
{
    CallCheck = 0,
    AllIn = 1,
    Fold = 2,
    SitOut = 3,
    Bet = 4,
    Raise = 5,
    ChooseActionCard = 6,
    ChoosePlayer = 7,
    ChooseHoleCard = 8,
    ChooseCommunityCard = 9,
    PlayActionCard = 10,
    PlayAbility = 11,
    Delay = 12,
    SpeechBubble = 13,
}
