namespace Faceoff.GameCore.TableOverlays;

/// <summary>The texts that go with a card while it is played.</summary>
public sealed partial class ActionCardInstructionBannerHelper(ActionCard card)
{
    /// <summary>Why the card can't be played now: a finished text or the key of one.</summary>
    public string cannotUseNowMsg = "";

    /// <summary>Which step of the card is being explained.</summary>
    public int instructionIndex;

    public string GetCannotUseNowErrorMessageKey() => card.Name + ".cannotUseNow";
}
