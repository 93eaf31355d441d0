namespace Faceoff.GameCore.GameFlow;

/// <content>Whether everything on the table has come to rest.</content>
public sealed partial class GameController
{
    /// <summary>What can keep the table busy, by the name that the log gives it.</summary>
    private static readonly (string Name, Func<GameController, bool> IsBusy)[] Unrest =
    [
        ("Move", static _ => CardViewBase.AreCardsMoving),
        ("ActiveActionCard", static _ => ActionCardsMenu.IsActionCardInProgress),
        ("Busy", static _ => ActionCard.CardBusy),
        ("Selection", static game => game.IsPerformingASelection()),
        ("HeroBusy", static _ => HeroBaseAbility.abilityBusy),
        ("SDAnim", static game => game.isInFaceoffAnimation),
        ("ChipsIdle", static _ => !ChipPlacer.AreAllChipsIdle),
    ];

    /// <summary>Nothing moves, nobody chooses. The hand waits for it before every move, and the room before it replaces the table.</summary>
    public bool IsIdle()
    {
        foreach (var (_, isBusy) in Unrest)
        {
            if (isBusy(this)) return false;
        }

        return true;
    }

    /// <summary>A player is choosing a seat or a card.</summary>
    public bool IsPerformingASelection() => avatarExpansionManager.IsExpanded;

    /// <summary>Logs why the table is not idle: whatever is not "True" keeps it busy.</summary>
    public void IsIdleDebug() =>
        HxDebug.Log("WAITING FOR IDLE: " + string.Join(", ", Unrest.Select(thing => $"{thing.Name}: {!thing.IsBusy(this)}")));
}
