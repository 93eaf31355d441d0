using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <content>What a card can be aimed at. A protected player ends its use here, and the card is spent.</content>
public abstract partial class AbilityCard
{
    /// <summary>Lets the owner choose another player, who is <see cref="ActionCard.opponent"/> from then on.</summary>
    /// <param name="request">Makes the seats selectable that will do.</param>
    /// <param name="pickForBot">Picks one for a bot at the given seat; that seat itself when there is none.</param>
    /// <param name="suits">What else somebody needs whom the local player chooses.</param>
    protected IEnumerator ChooseOpponent(NotificationType request, Func<int, Player> pickForBot, Predicate<Player>? suits = null)
    {
        using var choice = NotificationCenter.Hear(NotificationType.SelectedPlayer, OnSelectedPlayer);
        yield return Ask(
            () =>
            {
                NotificationCenter.Post(request, LocalSeatIndex);
                foreach (var seat in Game.avatars)
                {
                    if (seat.choice.IsSelectable && suits?.Invoke(Table[seat.localSeatIndex]) == false) seat.choice.RemovePlayerSelectableHighlight();
                }

                var count = Game.avatars.Count(static seat => seat.choice.IsSelectable);
                if (count > 0) (view as ActionCardView)?.StandByHeroes(count);
                // The last who would have done has just left.
                else NotificationCenter.Post(NotificationType.CancelledAction);
            },
            () => NotificationCenter.Post(NotificationType.SelectedPlayer, pickForBot(LocalSeatIndex).localSeatIndex));
        (view as ActionCardView)?.StandBeforeOwner();
        yield return EndIfDenied();
    }

    /// <summary>Lets the owner choose one of another player's action cards, which lie before the table meanwhile.</summary>
    protected IEnumerator ChooseActionCard(CardsFan pile)
    {
        // A hand that was too full still burns what it has lost.
        while (pile.cards.Exists(static view => view.cardBase is ActionCard { IsHeld: false })) yield return null;
        // A single card is no choice.
        Action? takeOnlyOne = pile.Count == 1 ? static () => NotificationCenter.Post(NotificationType.SelectedCard, OfferedCards[0]) : null;
        yield return ChooseFrom(
            pile,
            static view =>
            {
                var card = (ActionCard)view.cardBase!;
                return $"{CommandCode.ChooseActionCard}-{card.PlayerId}-{card.CardIndex}";
            },
            takeOnlyOne);
        if (IsAppliedOnAnOpponent) yield return EndIfDenied();
    }

    /// <summary>Goes on with this player as the chosen one.</summary>
    public void DoActionOnSelectedPlayer(Player player)
    {
        opponent = player;
        ActionsLogger.Instance.LogAction($"{CommandCode.ChoosePlayer}-{player.ActorId}");
        InstructionBannerHelper.Hide();
        Answer();
    }

    /// <summary>Somebody has been chosen, here or on the owner's client.</summary>
    private void OnSelectedPlayer(Notification note)
    {
        if (!IsAsking || note.data is not int seat) return;
        HxDebug.LogSF("CHOSEN player {0}", seat);
        var player = Table[seat];
        if (seat == LocalSeatIndex || !player.IsInHand)
        {
            // Nobody was left to choose, or the chosen one has just gone.
            NotificationCenter.Post(NotificationType.CancelledAction);
        }
        else if (player.IsAllIn && !CanBeUsedOnAllInPlayer)
        {
            if (!IsLocalPlayerPlaying) return;
            // On the board that asks for the choice: a box would lie over those who are left to choose.
            var texts = World.Current.Localisation;
            NotificationCenter.Post(NotificationType.ShowInstruction, $"{texts.Get("Persuader.allInPlayer.title")}. {texts.Get("Persuader.allInPlayer.text")}");
            NotificationCenter.Post(NotificationType.AllowPlayerToChooseAnotherPlayer, LocalSeatIndex);
        }
        else
        {
            DoActionOnSelectedPlayer(player);
        }
    }

    private IEnumerator EndIfDenied()
    {
        yield return MeetDenierOf(opponent!);
        if (IsDenied) yield return Quit();
    }
}
