using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Shows its owner a hole card of everybody who hides both.</summary>
public sealed class FortuneTeller : AbilityCard
{
    /// <summary>The faces of those who have been seen through.</summary>
    private static readonly string[] Faces = ["smile", "smile-1", "surprised"];

    private const float LongestWay = 5f;

    private Card[] visions = [];

    public override bool IsAppliedOnAnOpponent => true;

    protected override bool HasCloseButton => false;

    protected override bool CanUseNowExtraCheck => ExtraCheck.AtLeastOnePlayerWithNoHoleCardsVisible(LocalSeatIndex);

    /// <summary>Chance shows the cards, in lessons, too.</summary>
    private protected override bool IsScripted => false;

    /// <summary>Whoever plays the card draws for everybody.</summary>
    private protected override bool IsAwaitingWord => !HasChosen;

    protected override IEnumerator Play()
    {
        using (NotificationCenter.Hear(NotificationType.FortuneTellerSelectedCards, OnFortuneTellerSelectedCards))
        {
            // What another client has drawn is on its way. Nobody thinks about it, so that nobody's time can be up meanwhile.
            for (var end = Game.Clock.Time + LongestWay; !HasChosen && !IsLocalPlayerPlaying && !IsOwnedByAI && Game.Clock.Time < end;) yield return null;
            if (!HasChosen) yield return Ask(DrawCards, DrawCards);
        }

        NoteInLog();
        yield return Animate(visions, Array.ConvertAll(visions, card => (Action)(() => Reveal(card))));
    }

    /// <summary>Chooses for everybody, and tells them.</summary>
    private void DrawCards()
    {
        var eligiblePlayers = Table.Where(player => ExtraCheck.Basic(LocalSeatIndex, player) && Target.Unseen.Suits(Owner, player)).ToArray();
        var indices = Array.ConvertAll(eligiblePlayers, static _ => World.Current.Random.Next(2));
        if (MultiplayerManager.Instance.IsPlayingMultiplayer) MultiplayerManager.Instance.SendFortuneTellerSelectedCard(eligiblePlayers, indices);
        See(eligiblePlayers.Zip(indices));
    }

    /// <summary>Another client has chosen. Whoever is named and has left meanwhile has nothing to show.</summary>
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
        // Whoever leads the table next plays the bot on, and has to know what it has seen.
        if (Owner.IsBot) Owner.Mind.playersWhichBotViewedACard.AddRange(visions.Select(static card => card.LocalSeatIndex));
        // Nobody was asked, and the board says what there is to see.
        Settle();
    }

    private void Reveal(Card card)
    {
        if (LocalSeatIndex == 0) card.IsFaceUp = true;
        SpecificAvatarAnimatedReaction(card.LocalSeatIndex, Faces[World.Current.Random.Next(Faces.Length)], 0f);
    }
}
