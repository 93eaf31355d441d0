using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <summary>Plays a bot's turn on the master client.</summary>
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
        // The bot's card may have ended the hand.
        if (Game.Table.IsUncontested) yield break;
        if (!bot.IsFolded) bot.Mind.DoLastDecision();
        // The move takes effect in a later frame: the next turn must not begin before that.
        while (bot.isWaitingForTurn) yield return null;
    }

    /// <summary>Finishes a bot's turn that the old master client had begun when it left.</summary>
    public IEnumerator AiTurnDecisionMakingOnMcChange()
    {
        yield return Wait.Seconds(TimeBeforeTakingOver);
        // Cancel a card or ability for which the old master client had not chosen a target yet.
        if (GameController.IsCardOrAbilityInProgress && !GameController.IsCardOrAbilityActing)
        {
            NotificationCenter.Post(NotificationType.CancelledAction);
        }

        while (GameController.IsCardOrAbilityInProgress) yield return null;
        // If the old master client has sent the bot's move before it left, there is nothing to do.
        if (Game.CurrentPlayer != bot || !Game.WaitingForRemotePokerAction) yield break;
        yield return bot.Mind.MakeADecision();
        bot.Mind.DoLastDecision();
    }
}
