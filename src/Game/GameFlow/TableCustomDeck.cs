using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <summary>The common base of all seats' piles of action cards.</summary>
public abstract class TableCustomDeck : ITableCustomDeck
{
    protected TableCustomDeck(int localSeatIndex, byte maxCardsBeforeBurning, CardsFan actionCardsFan)
    {
        this.localSeatIndex = localSeatIndex;
        this.actionCardsFan = actionCardsFan;
        actionCardsFan.maxCardsBeforeBurning = maxCardsBeforeBurning;
    }

    public bool IsDealing { get; private set; }

    protected CardsFan actionCardsFan { get; }

    protected int localSeatIndex { get; private set; }

    protected static Dealer dealer => GameController.Instance.dealer;

    /// <summary>Seconds between two new cards.</summary>
    protected abstract float TimePerCard { get; }

    /// <summary>Returns how many action cards each seat is dealt for a hand.</summary>
    public static int GetNumberOfCardsToDeal(bool isFirstMatch, bool isCashGame) =>
        FTUEManager.IsInTutorial ? FTUEManager.NumActionCardsEach
        : isCashGame ? GameConstants.NUM_ACTION_CARDS_ON_START_OF_MATCH_FOR_CASHGAME
        : isFirstMatch ? GameConstants.NUM_ACTION_CARDS_ON_START_OF_MATCH_FOR_SITANDGO
        : GameConstants.NUM_ACTION_CARDS_ON_START_OF_NEW_HAND_FOR_SITANDGO;

    public CardsFan GetFan() => actionCardsFan;

    public void SetLocalSeatIndex(int localSeatIndex) => this.localSeatIndex = localSeatIndex;

    public void DealCards(bool isFirstMatch, Action? onComplete)
    {
        var table = GameController.Instance.Table;
        if (!table.tableData.hasActionCards)
        {
            onComplete?.Invoke();
            return;
        }

        AnimatedIntroOutro(isIntro: true);
        // If the pile is hidden, as at a busted seat, no routine starts: call back at once.
        if (actionCardsFan.StartRoutine(DealCardsCoroutine(table, onComplete)) is null) onComplete?.Invoke();
    }

    public virtual void AnimatedIntroOutro(bool isIntro)
    {
    }

    /// <summary>Shows a new action card in the seat's pile.</summary>
    protected abstract ActionCardView SpawnActionCardToFan(ActionCard card);

    /// <summary>Shows all action cards of the player that aren't in the seat's pile yet, the oldest first.</summary>
    private IEnumerator DealCardsCoroutine(Table table, Action? onComplete)
    {
        var player = table[localSeatIndex];
        IsDealing = true;
        try
        {
            while (!player.isBusted && player.actionCards.Find(static card => card.view is null) is { } card)
            {
                SpawnActionCardToFan(card).IsMine = localSeatIndex == 0;
                player.numActionCardsAddedForNewHand = (byte)player.actionCards.Count(static card => card.view is null);
                if (TimePerCard > 0f) yield return Wait.Seconds(TimePerCard);
                if (GameController.Instance.pokerTable != table) yield break;
            }
        }
        finally
        {
            IsDealing = false;
        }

        AnimatedIntroOutro(isIntro: false);
        onComplete?.Invoke();
    }
}
