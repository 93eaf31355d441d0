using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Shows its owner one hole card of each opponent who hides both.</summary>
public sealed class FortuneTeller : AbilityCard
{
    /// <summary>Random facial animations for heroes whose hole card is revealed.</summary>
    private static readonly string[] Faces = ["smile", "smile-1", "surprised"];

    private const float LongestWay = 5f;

    private Card[] visions = [];

    public override bool IsAppliedOnAnOpponent => true;

    protected override bool HasCloseButton => false;

    protected override bool CanUseNowExtraCheck => ExtraCheck.AtLeastOnePlayerWithNoHoleCardsVisible(LocalSeatIndex);

    /// <summary>The cards are picked at random, in tutorials too.</summary>
    private protected override bool IsScripted => false;

    /// <summary>Whether the cards to show are still unknown: one client picks them at random for all.</summary>
    private protected override bool IsAwaitingWord => !HasChosen;

    protected override IEnumerator Play()
    {
        using (NotificationCenter.Hear(NotificationType.FortuneTellerSelectedCards, OnFortuneTellerSelectedCards))
        {
            // If another client picks the cards, wait only some seconds: that client may have gone, and no turn's time-out ends this wait.
            for (var end = Game.Clock.Time + LongestWay; !HasChosen && !IsLocalPlayerPlaying && !IsOwnedByAI && Game.Clock.Time < end;) yield return null;
            if (!HasChosen) yield return Ask(DrawCards, DrawCards);
        }

        NoteInLog();
        yield return Animate(visions, Array.ConvertAll(visions, card => (Action)(() => Reveal(card))));
    }

    /// <summary>Picks a random hole card of each opponent who hides both, and tells the other clients.</summary>
    private void DrawCards()
    {
        var eligiblePlayers = Table.Where(player => ExtraCheck.Basic(LocalSeatIndex, player) && Target.Unseen.Suits(Owner, player)).ToArray();
        var indices = Array.ConvertAll(eligiblePlayers, static _ => World.Current.Random.Next(2));
        if (MultiplayerManager.Instance.IsPlayingMultiplayer) MultiplayerManager.Instance.SendFortuneTellerSelectedCard(eligiblePlayers, indices);
        See(eligiblePlayers.Zip(indices));
    }

    /// <summary>Takes over the cards that another client has picked, except those of players who have left meanwhile.</summary>
    private void OnFortuneTellerSelectedCards(Notification note)
    {
        if (!HasChosen) See(((int[][])note.data!).Select(static pair => (Table.FirstOrDefault(player => player.ActorId == pair[0])!, pair[1])));
    }

    private void See(IEnumerable<(Player Player, int Index)> choice)
    {
        visions =
        [
            .. choice.Where(pick => pick.Player is not null && ExtraCheck.Basic(LocalSeatIndex, pick.Player) && pick.Index is 0 or 1)
                .DistinctBy(static pick => pick.Player).Select(static pick => pick.Player.GetHoleCards().getCard(pick.Index)),
        ];
        // Every client stores what the bot has seen, as it may become the master client and play this bot.
        if (Owner.IsBot) Owner.Mind.playersWhichBotViewedACard.AddRange(visions.Select(static card => card.LocalSeatIndex));
        // Ends the choice without hiding the banner that explains the crystal orb.
        Settle();
    }

    private void Reveal(Card card)
    {
        if (LocalSeatIndex == 0) card.IsFaceUp = true;
        SpecificAvatarAnimatedReaction(card.LocalSeatIndex, Faces[World.Current.Random.Next(Faces.Length)], 0f);
    }
}
