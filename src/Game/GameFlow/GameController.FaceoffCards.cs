using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <content>Secret cards that change what is won before it is paid.</content>
public sealed partial class GameController
{
    private const float SlamTime = 1f;

    /// <summary>What somebody is going to get out of the pot, when the house and the secret cards have had theirs.</summary>
    public int WinningsOf(Player player)
    {
        var takenBack = GetUsesBeforePayout().Where(static use => use.Denier is null)
            .ToDictionary(static use => use.Player, static use => use.Card.ChipsToTakeBack(use.Player));
        return Table.GetWinningsOf(player, RakeToCome, takenBack) + takenBack.GetValueOrDefault(player);
    }

    /// <summary>Each of the cards acts on every seat that it fits.</summary>
    internal IEnumerator ProcessSecretCardsBeforeFaceoffWinnerCoroutine()
    {
        HxDebug.Log("Processing secret cards before faceoff winner");
        foreach (var (card, player, denier) in GetUsesBeforePayout())
        {
            HxDebug.LogSF("Processing {0} which is from Player index {1}", card.Name, card.LocalSeatIndex);
            yield return Wait.For(done => ((ActionCardView)card.view!).SlamCardAtPos(card.GetTargetPosWhenSlamming(), done, SlamTime));
            if (denier is not null)
            {
                yield return Wait.For(done => denier.Consume(card, done));
                continue;
            }

            card.ApplyOnPlayer(player);
            card.UsedCard(isJustBeingDeleted: false);
            winnings = WinningsOf(LocalPlayer);
            UpdatePotAndMonies();
        }
    }

    /// <summary>Who is going to use which card on whom, and what stops it. Each protection stops one.</summary>
    private List<(SecretCard Card, Player Player, ICardDenier? Denier)> GetUsesBeforePayout()
    {
        var uses = new List<(SecretCard Card, Player Player, ICardDenier? Denier)>();
        // Two such cards may meet one protection: that has to stop the same one on all clients.
        foreach (var card in Table.GetPlayersOrderedStartingFrom(Table.DealerPosition).SelectMany(static owner => owner.deployedSecretCards))
        {
            if (card.isConsumed)
            {
                HxDebug.Log("Already used, skipping");
                continue;
            }

            foreach (var player in Table.Where(player => !player.isBusted && !player.IsFolded && card.ShouldApplyCardForPlayerBeforeFaceoff(player)))
            {
                uses.Add((card, player, Table.GetADeployedCardDenierExcept(player.localSeatIndex, uses.Select(static use => use.Denier))));
            }
        }

        return uses;
    }
}
