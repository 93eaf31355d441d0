using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <summary>A bot's turn, as the client plays it that leads the table.</summary>
internal sealed class BotTurn(Player bot)
{
    private const float ThinkingTime = 0.5f;
    private const float TimeBeforeTakingOver = 0.5f;

    private static GameController Game => GameController.Instance;

    public IEnumerator Play()
    {
        if (bot.ChipStack == 0) yield break;
        yield return Wait.Seconds(ThinkingTime);
        yield return bot.Mind.MakeADecision();
        var hasActionCards = Game.Table.tableData.hasActionCards && !FTUEManager.IsInTutorial;
        if (hasActionCards && !bot.Mind.LastActionIsFold) yield return bot.BotAction.MakeAnActionDecisionCoroutine();
        // Its card may have ended the hand.
        if (Game.Table.IsUncontested) yield break;
        if (!bot.IsFolded) bot.Mind.DoLastDecision();
        // The move counts in a later frame. However long that one lasts, nobody else's turn begins before.
        while (bot.isWaitingForTurn) yield return null;
    }

    /// <summary>Goes on with the turn of which the old master client has left the end open.</summary>
    public IEnumerator AiTurnDecisionMakingOnMcChange()
    {
        yield return Wait.Seconds(TimeBeforeTakingOver);
        // The old master client has gone before it chose anything for the bot's card or ability.
        if (GameController.IsCardOrAbilityInProgress && !GameController.IsCardOrAbilityActing)
        {
            NotificationCenter.Post(NotificationType.CancelledAction);
        }

        while (GameController.IsCardOrAbilityInProgress) yield return null;
        // The old master client's last word may have arrived meanwhile.
        if (Game.CurrentPlayer != bot || !Game.WaitingForRemotePokerAction) yield break;
        yield return bot.Mind.MakeADecision();
        bot.Mind.DoLastDecision();
    }
}
