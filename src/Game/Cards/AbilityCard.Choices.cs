using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <content>How a card chooses its target. If the chosen player is protected, the card is used up without an effect.</content>
public abstract partial class AbilityCard
{
    /// <summary>The players at whom the card can be aimed; null if the card needs no target.</summary>
    protected virtual Target? Target => null;

    /// <summary>Whether the card's owner first has to choose an opponent as its target.</summary>
    internal bool IsAimed => Target is not null;

    protected override bool CanUseNowExtraCheck => Target is not { } target || ExtraCheck.HasOpponent(LocalSeatIndex, player => target.Suits(Owner, player) && CanBeHit(player));

    /// <summary>
    /// Lets the owner choose an opponent whom the <see cref="Target"/> allows. The chosen player becomes the <see cref="ActionCard.opponent"/>.
    /// </summary>
    protected IEnumerator ChooseOpponent()
    {
        opponent = null;
        using var choice = NotificationCenter.Hear(NotificationType.SelectedPlayer, OnSelectedPlayer);
        yield return Ask(
            () =>
            {
                if (Target!.Offer(Owner) is > 0 and var count) (view as ActionCardView)?.StandByHeroes(count);
            },
            () => NotificationCenter.Post(NotificationType.SelectedPlayer, DrawOpponent().localSeatIndex));
        (view as ActionCardView)?.StandBeforeOwner();
        yield return EndIfDenied();
    }

    /// <summary>Lets the owner choose one of another player's action cards, which are shown in front of the table meanwhile.</summary>
    /// <param name="pile">The fan from which the cards come.</param>
    /// <param name="onChosen">Called before the cards return to their fan.</param>
    protected IEnumerator ChooseActionCard(CardsFan pile, Action onChosen)
    {
        // A card that didn't fit into the player's hand may still be burning in the fan. Wait until it can't be chosen any more.
        while (pile.cards.Exists(static view => view.cardBase is ActionCard { IsHeld: false })) yield return null;
        // Take a single card without asking the player.
        Action? takeOnlyOne = pile.Count == 1 ? static () => NotificationCenter.Post(NotificationType.SelectedCard, OfferedCards[0]) : null;
        yield return ChooseFrom(
            pile,
            static view =>
            {
                var card = (ActionCard)view.cardBase!;
                return $"{CommandCode.ChooseActionCard}-{card.PlayerId}-{card.CardIndex}";
            },
            onChosen,
            takeOnlyOne);
        if (IsAppliedOnAnOpponent) yield return EndIfDenied();
    }

    /// <summary>Makes this player the card's target, and tells the other clients.</summary>
    public void DoActionOnSelectedPlayer(Player player)
    {
        opponent = player;
        ActionsLogger.Instance.LogAction($"{CommandCode.ChoosePlayer}-{player.ActorId}");
        InstructionBannerHelper.Hide();
        Answer();
    }

    /// <summary>Returns a random target for a bot; the bot itself if nobody can be chosen.</summary>
    private protected virtual Player DrawOpponent() => Table.GetRandomPlayerExcept(LocalSeatIndex, player => !player.IsGone && CanBeChosen(player));

    private bool CanBeChosen(Player player) => Target!.Allows(Owner, player) && CanBeHit(player);

    private bool CanBeHit(Player player) => CanBeUsedOnAllInPlayer || !player.IsAllIn;

    /// <summary>Called when the card's owner has chosen a target.</summary>
    private void OnSelectedPlayer(Notification note)
    {
        if (!IsAsking || note.data is not int seat) return;
        HxDebug.LogSF("CHOSEN player {0}", seat);
        var player = Table[seat];
        if (CanBeChosen(player))
        {
            DoActionOnSelectedPlayer(player);
        }
        else if (IsLocalPlayerPlaying && player is { IsInHand: true, IsAllIn: true })
        {
            // Use the instruction banner to say that an all-in player can't be chosen: a dialog would cover the other players.
            var texts = World.Current.Localisation;
            NotificationCenter.Post(NotificationType.ShowInstruction, $"{texts.Get("Persuader.allInPlayer.title")}. {texts.Get("Persuader.allInPlayer.text")}");
            Target!.Offer(Owner);
        }
        else
        {
            // Cancel the use: there was nobody to choose, or the chosen player has just left.
            NotificationCenter.Post(NotificationType.CancelledAction);
        }
    }

    private IEnumerator EndIfDenied()
    {
        yield return MeetDenierOf(opponent!);
        if (IsDenied) yield return Quit();
    }
}
