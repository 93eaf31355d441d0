using System.Collections;

namespace Holdem;

/// <summary>Lets a bot use an action card or its hero's ability in its turn, and waits until that is over.</summary>
internal sealed class BotAction(Player bot)
{
    private const float AbilityChance = 0.25f;

    private static readonly NotificationType[] EndsOfACard =
    [
        NotificationType.UsedActionCard, NotificationType.CancelledAction, NotificationType.DeployedSecretCard, NotificationType.CardWasBlocked,
    ];

    private readonly List<IDisposable> hearings = [];

    /// <summary>Whether the bot's card or ability is in progress.</summary>
    public bool isWaitingForAnActionToFinish { get; private set; }

    /// <summary>Whether another client's bot is using a card or ability: needed if this client becomes the master client.</summary>
    public bool IfRemoteBotSetWaitingForAnActionToFinish
    {
        get => isWaitingForAnActionToFinish;
        set
        {
            // `value` is only true when a bot's card starts. The master client ignores this, as it starts the bots' cards itself.
            if (!bot.IsBot || hearings.Count > 0 || (value && GameController.LeadsTable)) return;
            HxDebug.LogSF("Setting remote bot is waiting to {0}", value);
            isWaitingForAnActionToFinish = value;
        }
    }

    /// <summary>Lets the bot use its hero's ability or an action card, and waits until that is over.</summary>
    public IEnumerator MakeAnActionDecisionCoroutine()
    {
        CleanUpListenersForNextMatch();
        if (World.Current.Random.NextSingle() < AbilityChance && bot.Ability is { IsOnOffer: true, SuitsBot: true } ability)
        {
            StartWaiting(ability, NotificationType.FinishedAbility);
            ability.StartAbility();
        }
        else if (bot.actionCards.Find(static card => card is { CanUseNow: true, SuitsBot: true }) is { } card)
        {
            StartWaiting(card, EndsOfACard);
            HxDebug.AssertSF(card.view is not null, "Action card view is null {0}", card.Type);
            ((ActionCardView)card.view).SelectedActionCard(skipLoggingAction: false);
        }

        while (isWaitingForAnActionToFinish) yield return null;
    }

    /// <summary>Stops waiting for the bot's card or ability to end.</summary>
    public void CleanUpListenersForNextMatch()
    {
        isWaitingForAnActionToFinish = false;
        foreach (var hearing in hearings) hearing.Dispose();
        hearings.Clear();
    }

    /// <param name="action">The card or ability for whose end the bot waits. The end of any other card is ignored.</param>
    /// <param name="ends">The notifications that the card or ability is over.</param>
    private void StartWaiting(object action, params ReadOnlySpan<NotificationType> ends)
    {
        isWaitingForAnActionToFinish = true;
        foreach (var end in ends) hearings.Add(NotificationCenter.Hear(end, note => OnFinished(note, action)));
    }

    private void OnFinished(Notification note, object action)
    {
        if (note.data is ActionCard card && card != action) return;
        HxDebug.LogSF("AI Player: On {0}", note.type);
        CleanUpListenersForNextMatch();
    }
}
