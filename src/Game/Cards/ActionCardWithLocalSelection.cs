using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>
/// A card whose owner picks among the cards of a fan. The local player picks from a large fan before the blurred table; what anybody else
/// picks from lies small before that seat, so that everybody sees it. There is one such choice at a time at the table.
/// </summary>
public abstract class ActionCardWithLocalSelection : ActionCard
{
    private const float TimeToWiggle = 0.1f;

    /// <summary>The fan in which the local player picks.</summary>
    public static CardsFan TempFan
    {
        get
        {
            if (field is { IsOfThisRun: true }) return field;
            field = new SceneObject("TempFan").Add<CardsFan>();
            // Room for the instruction above, and for the played card below.
            field.DynamicDistributor.SetPadding(0.1f, 0.1f, 0.28f, 0.3f);
            return field;
        }
    }

    /// <summary>The fan whose cards are picked from. They go back there.</summary>
    public static CardsFan? PrimaryFan { get; private set; }

    /// <summary>The fan in which the cards lie now, to be picked from.</summary>
    private static CardsFan? choiceFan;

    /// <summary>The cards that are laid out to be picked from.</summary>
    protected static CardViewBase[] OfferedCards => choiceFan?.cards.ToArray() ?? [];

    /// <summary>Lays a fan's cards out to be picked from.</summary>
    public static void SwapPrimaryFanToChooseCardsFan(CardsFan primaryFan)
    {
        PrimaryFan = primaryFan;
        choiceFan = IsLocalPlayerPlaying ? TempFan : Game.CurrentPlayerAvatar.chooseCardsFan;
        if (choiceFan == TempFan)
        {
            TempFan.Clone(primaryFan);
            TempFan.dynamicDistribution = true;
            // The player's own action cards are never spread themselves.
            TempFan.moveToAnchorWhenExpanded ??= Game.dealer.chooseCardsGrid.moveToAnchorWhenExpanded;
        }

        primaryFan.SwapAllCradsToAnotherFan(choiceFan);
        if (choiceFan != TempFan) return;
        TempFan.Expand();
        NotificationCenter.Post(NotificationType.BlurGame);
    }

    /// <summary>Puts what is left of them back where they were.</summary>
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

    /// <summary>Has new cards lie before the table while somebody chooses among them. What is left of them goes afterwards.</summary>
    /// <param name="choose">Deals them to a fan, and goes on until the chosen one is where it belongs.</param>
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

    /// <summary>Burns what nobody has picked, as a step of a routine.</summary>
    protected static IEnumerator BurnDeleteAndResetRemaningCardsInMiniFan(CardsFan fan)
    {
        var burning = fan.Count;
        foreach (var card in fan.cards) card.Burn(() => burning--);
        while (burning > 0) yield return null;
        fan.Reset(showAnimation: false);
    }

    /// <summary>
    /// Lets the owner choose one of a fan's cards, which lie before the table meanwhile. It is <see cref="ActionCard.ChosenCard"/> from then on.
    /// </summary>
    /// <param name="fan">Where the cards come from, and go back to.</param>
    /// <param name="command">How the other clients are told of a card. It has to name the same one there.</param>
    /// <param name="onChosen">Called while they still lie there.</param>
    /// <param name="offer">What the local player can do about it; none for tapping any of them.</param>
    protected IEnumerator ChooseFrom(CardsFan fan, Func<CardViewBase, string> command, Action onChosen, Action? offer = null)
    {
        SwapPrimaryFanToChooseCardsFan(fan);
        try
        {
            yield return ChooseCard(OfferedCards, command, offer);
            onChosen();
            // All see which one it is before the others go back.
            yield return Wait.For(done => ChosenCard!.Wiggle(TimeToWiggle, done));
        }
        finally
        {
            SwapChooseCardsFanToPrimaryFan();
        }
    }
}
