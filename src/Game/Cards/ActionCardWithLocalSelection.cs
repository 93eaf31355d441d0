using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>
/// A card whose owner chooses from a fan, which is a group of cards. The local player's options are shown in front of the blurred table. Another player's
/// options are small and lie at that player's seat, where everybody sees them. Only one such choice is open at a time.
/// </summary>
public abstract class ActionCardWithLocalSelection : ActionCard
{
    private const float TimeToWiggle = 0.1f;

    /// <summary>The large fan from which the local player chooses.</summary>
    public static CardsFan TempFan
    {
        get
        {
            if (field is { IsOfThisRun: true }) return field;
            field = new SceneObject("TempFan").Add<CardsFan>();
            // Leaves space for the instruction above, and for the played card below.
            field.DynamicDistributor.SetPadding(0.1f, 0.1f, 0.28f, 0.3f);
            return field;
        }
    }

    /// <summary>The fan from which the offered cards come, and to which they return.</summary>
    public static CardsFan? PrimaryFan { get; private set; }

    /// <summary>The fan in which the cards lie during a choice; null otherwise.</summary>
    private static CardsFan? choiceFan;

    /// <summary>The cards among which the action card's owner can choose.</summary>
    protected static CardViewBase[] OfferedCards => choiceFan?.cards.ToArray() ?? [];

    /// <summary>Moves a fan's cards to where the player on turn can choose one.</summary>
    public static void SwapPrimaryFanToChooseCardsFan(CardsFan primaryFan)
    {
        PrimaryFan = primaryFan;
        choiceFan = IsLocalPlayerPlaying ? TempFan : Game.CurrentPlayerAvatar.chooseCardsFan;
        if (choiceFan == TempFan)
        {
            TempFan.Clone(primaryFan);
            TempFan.dynamicDistribution = true;
            // The fan of the player's own action cards has no place to move to when it expands: use another fan's.
            TempFan.moveToAnchorWhenExpanded ??= Game.dealer.chooseCardsGrid.moveToAnchorWhenExpanded;
        }

        primaryFan.SwapAllCradsToAnotherFan(choiceFan);
        if (choiceFan != TempFan) return;
        TempFan.Expand();
        NotificationCenter.Post(NotificationType.BlurGame);
    }

    /// <summary>After a choice, returns the cards to the fan from which they came.</summary>
    public static void SwapChooseCardsFanToPrimaryFan()
    {
        if (choiceFan is not { } fan) return;
        choiceFan = null;
        if (!IsAtTable) return;
        fan.SwapAllCradsToAnotherFan(PrimaryFan!);
        if (fan != TempFan) return;
        fan.Contract();
        NotificationCenter.Post(NotificationType.UnblurGame);
    }

    /// <summary>Lays out new cards, lets the player on turn choose among them, and then clears the rest away.</summary>
    /// <param name="choose">Deals the cards to the fan, and ends when the chosen one has reached its place.</param>
    protected static IEnumerator LayOutNewCards(Func<CardsFan, IEnumerator> choose)
    {
        var isMine = IsLocalPlayerPlaying;
        using var clear = isMine ? ClearCards.HandAndBoard() : null;
        var fan = isMine ? Game.dealer.chooseCardsGrid : Game.CurrentPlayerAvatar.chooseCardsFan;
        if (isMine)
        {
            fan.Expand();
            NotificationCenter.Post(NotificationType.BlurGame);
        }

        try
        {
            yield return choose(fan);
            if (!isMine) yield return BurnDeleteAndResetRemaningCardsInMiniFan(fan);
        }
        finally
        {
            if (IsAtTable) fan.Reset(showAnimation: true);
            if (isMine) NotificationCenter.Post(NotificationType.UnblurGame);
        }
    }

    /// <summary>Burns the cards that were not chosen.</summary>
    protected static IEnumerator BurnDeleteAndResetRemaningCardsInMiniFan(CardsFan fan)
    {
        var burning = fan.Count;
        foreach (var card in fan.cards) card.Burn(() => burning--);
        while (burning > 0) yield return null;
        fan.Reset(showAnimation: false);
    }

    /// <summary>
    /// Lets the owner choose one of a fan's cards, which are shown in front of the table meanwhile. The result is <see cref="ActionCard.ChosenCard"/>.
    /// </summary>
    /// <param name="fan">The fan from which the cards come, and to which they return.</param>
    /// <param name="command">Returns the command that names the chosen card in the same way for all clients.</param>
    /// <param name="onChosen">Called before the cards return to their fan.</param>
    /// <param name="offer">Offers the cards to the local player in another way; null to let any of them be tapped.</param>
    protected IEnumerator ChooseFrom(CardsFan fan, Func<CardViewBase, string> command, Action onChosen, Action? offer = null)
    {
        SwapPrimaryFanToChooseCardsFan(fan);
        try
        {
            yield return ChooseCard(OfferedCards, command, offer);
            onChosen();
            // Shows everybody which card was chosen, before the other cards return.
            yield return Wait.For(done => ChosenCard!.Wiggle(TimeToWiggle, done));
        }
        finally
        {
            SwapChooseCardsFanToPrimaryFan();
        }
    }
}
