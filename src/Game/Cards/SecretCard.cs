using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>An action card that is laid down hidden and acts when something happens at the table.</summary>
public abstract partial class SecretCard(CardType? kind = null) : ActionCard(kind)
{
    /// <summary>The seats whose cards have still to act at the end of this betting round. The hand waits for them.</summary>
    public static Queue<int> playerIndicesWithSecretCardsThatActOnBettingRoundOverQueue { get; set; } = new();

    /// <summary>Used up; it only waits to be taken away.</summary>
    public bool isConsumed { get; protected set; }

    /// <summary>Ends the card.</summary>
    /// <param name="isJustBeingDeleted">It goes without having acted.</param>
    public void UsedCard(bool isJustBeingDeleted)
    {
        if (!isJustBeingDeleted) NotificationCenter.Post(NotificationType.TriggeredSecretCard, this);
        isConsumed = true;
        NotificationCenter.Post(NotificationType.UsedActionCard, this);
        GameController.Instance.Table[LocalSeatIndex].deployedSecretCards.Remove(this);
        HxDebug.Assert(onConsume is not null, "[onConsume] This should have been assigned on activation.");
        onConsume();
    }

    /// <summary>Whether the card changes what this player gets at the end of a hand.</summary>
    public virtual bool ShouldApplyCardForPlayerBeforeFaceoff(Player player) => false;

    /// <summary>Does that.</summary>
    public virtual void ApplyOnPlayer(Player player)
    {
    }

    /// <summary>Where the card comes down before it acts.</summary>
    public virtual Vector3 GetTargetPosWhenSlamming() => GameController.Instance.avatars[LocalSeatIndex].Object.Position;
}
