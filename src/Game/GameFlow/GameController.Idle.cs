namespace Faceoff.GameCore.GameFlow;

/// <content>Whether everything on the table has come to rest.</content>
public sealed partial class GameController
{
    /// <summary>Nothing moves, nobody chooses. The hand waits for it before every move, and the room before it replaces the table.</summary>
    public bool IsIdle() =>
        !CardViewBase.AreCardsMoving && !ActionCardsMenu.IsActionCardInProgress && !ActionCard.CardBusy && !IsPerformingASelection() &&
        !HeroBaseAbility.abilityBusy && !isInFaceoffAnimation && ChipPlacer.AreAllChipsIdle;

    /// <summary>A player is choosing a seat or a card.</summary>
    public bool IsPerformingASelection() => avatarExpansionManager.IsExpanded;

    /// <summary>Logs why the table is not idle.</summary>
    public void IsIdleDebug() => HxDebug.LogSF(
        "WAITING FOR IDLE: Move: {0}, ActiveActionCard: {1}, Busy: {2}, Selection: {3},HeroBusy: {4}, SDAnim: {5}, ChipsIdle: {6}",
        !CardViewBase.AreCardsMoving, !ActionCardsMenu.IsActionCardInProgress, !ActionCard.CardBusy, !IsPerformingASelection(),
        !HeroBaseAbility.abilityBusy, !isInFaceoffAnimation, ChipPlacer.AreAllChipsIdle);
}
