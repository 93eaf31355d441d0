using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <content>What a card can be aimed at. A protected player ends its use here, and the card is spent.</content>
public abstract partial class AbilityCard
{
    /// <summary>Whom the card can be aimed at; none when it is aimed at nobody.</summary>
    protected virtual Target? Target => null;

    /// <summary>The card begins with the choice of another player.</summary>
    internal bool IsAimed => Target is not null;

    protected override bool CanUseNowExtraCheck => Target is not { } target || ExtraCheck.HasOpponent(LocalSeatIndex, player => Suits(player, target.Suits));

    /// <summary>Lets the owner choose somebody of the <see cref="Target"/>, who is <see cref="ActionCard.opponent"/> from then on.</summary>
    protected IEnumerator ChooseOpponent()
    {
        opponent = null;
        using var choice = NotificationCenter.Hear(NotificationType.SelectedPlayer, OnSelectedPlayer);
        yield return Ask(
            () =>
            {
                Offer();
                var count = Game.avatars.Count(static seat => seat.choice.IsSelectable);
                if (count > 0) (view as ActionCardView)?.StandByHeroes(count);
                // The last who would have done has just left.
                else NotificationCenter.Post(NotificationType.CancelledAction);
            },
            () => NotificationCenter.Post(NotificationType.SelectedPlayer, DrawOpponent().localSeatIndex));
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

    /// <summary>Draws somebody for a bot to aim at; the bot itself when there is nobody.</summary>
    private protected virtual Player DrawOpponent() => Table.GetRandomPlayerExcept(LocalSeatIndex, player => !player.IsGone && CanBeChosen(player));

    /// <summary>Has those stand before the table whom the local player can choose. Whoever is all in is refused with the reason.</summary>
    private void Offer()
    {
        NotificationCenter.Post(Target!.Request, LocalSeatIndex);
        foreach (var seat in Game.avatars)
        {
            var player = Table[seat.localSeatIndex];
            if (seat.choice.IsSelectable && (player.IsGone || !Target.Suits(Owner, player))) seat.choice.RemovePlayerSelectableHighlight();
        }
    }

    private bool CanBeChosen(Player player) => ExtraCheck.Basic(LocalSeatIndex, player) && Suits(player, Owner.IsBot ? Target!.SuitsBot : Target!.Suits);

    private bool Suits(Player player, Func<Player, Player, bool> suits) => suits(Owner, player) && (CanBeUsedOnAllInPlayer || !player.IsAllIn);

    /// <summary>Somebody has been chosen, here or on the owner's client.</summary>
    private void OnSelectedPlayer(Notification note)
    {
        if (!IsAsking || note.data is not int seat) return;
        HxDebug.LogSF("CHOSEN player {0}", seat);
        var player = Table[seat];
        // What others have chosen counts: they may not have heard yet who has left.
        if (CanBeChosen(player) && !(IsLocalPlayerPlaying && player.IsGone))
        {
            DoActionOnSelectedPlayer(player);
        }
        else if (IsLocalPlayerPlaying && player is { IsInHand: true, IsAllIn: true })
        {
            // On the board that asks for the choice: a box would lie over those who are left to choose.
            var texts = World.Current.Localisation;
            NotificationCenter.Post(NotificationType.ShowInstruction, $"{texts.Get("Persuader.allInPlayer.title")}. {texts.Get("Persuader.allInPlayer.text")}");
            Offer();
        }
        else
        {
            // Nobody was left to choose, or the chosen one has just gone.
            NotificationCenter.Post(NotificationType.CancelledAction);
        }
    }

    private IEnumerator EndIfDenied()
    {
        yield return MeetDenierOf(opponent!);
        if (IsDenied) yield return Quit();
    }
}
