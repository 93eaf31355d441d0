namespace Faceoff.GameCore.Tutorial;

/// <summary>The commands that a tutorial's script can contain.</summary>
public enum FTUECommandType
{
    EnableGameplayColliders = 0,
    DisableGameplayColliders = 1,
    StopHighlight = 2,
    DisableLocalActionCards = 3,
    DisablePlayingCards = 4,
    PauseMoves = 5,
    ContinueMoves = 6,
    WaitForLocalPlayerTurn = 7,
    OpenHandRanksDialog = 8,
    TutorialFinished = 9,

    /// <summary>A line without a command.</summary>
    EmptyLine = 10,

    /// <summary>The dealer explains something: "title|text|position".</summary>
    CallOut = 11,

    /// <summary>The named player makes one move, such as "Old Clem: Fold".</summary>
    PokerActions = 12,

    SpeechBubbleCustom = 13,
    ActivateGOs = 14,
    DeactivateGOs = 15,
    EnableColliders = 16,
    DisableColliders = 17,
    EnablePlayingCardCollider = 18,
    Highlight = 19,
    HighlightLocalActionCards = 20,
    HighlightPlayingCard = 21,
    UnlockLocalActionCards = 22,
    UnlockPlayingCard = 23,
    LockPlayingCard = 24,
    DiceResult = 25,
    Delay = 26,
    WaitForNotification = 27,
    WaitForState = 28,
    ContinueOnMoveCount = 29,
    EnableHeroAbility = 30,

    /// <summary>Written as "Step 3: what happens". Tells developers how far a tutorial is.</summary>
    Step = 31,

    /// <summary>A comment in the script, written after "//".</summary>
    Comment = 32,

    InstructionHandShow = 33,
    InstructionHandHide = 34,
    InstructionHandClick = 35,
    InstructionHandUnclick = 36,
    InstructionHandMoveAbsolute = 37,
    InstructionHandMoveRelative = 38,
    InstructionHandMoveButton = 39,
    InstructionHandMoveGO = 40,
    InstructionHandFlip = 41,
    InstructionHandWait = 42,
    InstructionHandBettingPreset = 43,
    InstructionHandHighlightButtonPreset = 44,
    InstructionHandSetLoop = 45,
    InstructionHandPlay = 46,
    InstructionHandStop = 47,
    InstructionHandClear = 48,
}
