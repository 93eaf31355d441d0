namespace Faceoff.GameCore.GameFlow;

/// <content>Tells whether the table is idle: nothing moves, and nobody is choosing a card or a target.</content>
public sealed partial class GameController
{
    /// <summary>All that can keep the table busy, each with its name in the log.</summary>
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

    /// <summary>Whether nothing at the table moves, and no player is choosing anything. Each move waits for this, and so does a restore of the table.</summary>
    public bool IsIdle()
    {
        foreach (var (_, isBusy) in Unrest)
        {
            if (isBusy(this)) return false;
        }

        return true;
    }

    /// <summary>Whether heroes are enlarged: the possible targets of a card, or the winners.</summary>
    public bool IsPerformingASelection() => avatarExpansionManager.IsExpanded;

    /// <summary>Logs what keeps the table busy: the entries with "False", which stands for "not idle".</summary>
    public void IsIdleDebug() =>
        HxDebug.Log("WAITING FOR IDLE: " + string.Join(", ", Unrest.Select(thing => $"{thing.Name}: {!thing.IsBusy(this)}")));
}
