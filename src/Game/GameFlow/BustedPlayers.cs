using System.Collections;
using Faceoff.Engine.Text;

namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// Handles players who have lost all their chips. In a tournament they are shown their final place; at a cash table, the next hand waits until they have bought
/// new chips or left.
/// </summary>
internal sealed class BustedPlayers(Table table)
{
    private const float TimePerBustedSeat = 1f;
    private const float BuyInCheckInterval = 0.5f;

    /// <summary>The tournament places of the players who went out in this hand, and how many players share each place.</summary>
    private readonly Dictionary<Player, (int Place, int Sharers)> places = [];

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    private bool IsCashGame => table.tableData.type == TableType.CashGame;

    private bool IsSitAndGo => table.tableData.type == TableType.SitAndGo;

    /// <summary>Whether this is a cash table for two, with two humans.</summary>
    private bool IsHeadToHead => IsCashGame && table.tableData.numSeats == 2 && Room.IsPlayingMultiplayer && Room.HumanPlayersPlayingIds.Length == 2;

    /// <summary>Marks the players who have just lost all their chips as busted, and returns whether there are any.</summary>
    public bool HasAPlayerJustBustedOut()
    {
        var broke = table.Where(static player => player is { isBusted: false, ChipStack: 0 }).ToArray();
        foreach (var player in broke) player.GotBusted();
        // A busted player is offered a new buy-in instead of additional chips.
        if (table[0].isBusted) Game.buyMoreInGameChipsButton.IsActive = false;
        if (IsSitAndGo) PlaceLosers(Array.FindAll(broke, static player => player.IsPlaying));
        return broke.Length > 0;
    }

    /// <summary>Handles the busted players one after the other. The local player is shown the final place, or offered a new buy-in.</summary>
    public IEnumerator BustedCoroutine()
    {
        yield return Wait.Seconds(TimePerBustedSeat);
        foreach (var player in table.BustedPlayers())
        {
            HxDebug.LogSF("Busted : {0}", player.Name);
            table.CurrentSeatIndex = player.localSeatIndex;
            var avatar = player.Avatar;
            if (PlaceOf(player) is { Place: > 0 } place) TellPlace(player, place);
            else if (IsCashGame && player.localSeatIndex == 0) OfferBuyIn();
            else if (IsCashGame && player.CanBuyBackIn) avatar.ShowAsBuyingIn();
            avatar.tableCustomDeck.GetFan().Reset(showAnimation: true);
            Game.UpdatePotAndMonies();
            yield return Wait.Seconds(TimePerBustedSeat);
        }

        table.CurrentSeatIndex = table.DealerPosition;
    }

    public IEnumerator WaitForBuyIns()
    {
        if (IsCashGame) Game.HandRoutines.Start(GiveUpOnBustedPlayers());
        if (IsHeadToHead)
        {
            yield return WaitForBustedPlayerOnHeadToHead(table[0]);
            yield return WaitForBustedPlayerOnHeadToHead(table[1]);
        }
        else if (IsCashGame && GameController.LeadsTable)
        {
            HxDebug.Log("Allowing Busted player to buy more chips... So we wait........");
            while (Game.bustedPlayersOnMatchEnd) yield return null;
            HxDebug.Log("Enough waiting...  Lets continue =>");
        }
    }

    /// <returns>The player's place in the tournament (0 if not gone out in this hand), and how many share it.</returns>
    internal (int Place, int Sharers) PlaceOf(Player player) => places.GetValueOrDefault(player);

    /// <summary>Ranks the players who go out in the same hand by the chips with which they began it. Players with equal chips share a place.</summary>
    private void PlaceLosers(Player[] losers)
    {
        var best = 1 + table.Count(static player => player.HoldsChips);
        foreach (var loser in losers)
        {
            places[loser] = (
                best + losers.Count(rival => rival.InitialStack > loser.InitialStack), losers.Count(rival => rival.InitialStack == loser.InitialStack));
        }
    }

    private static void OfferBuyIn()
    {
        if (Room.IsPlayingMultiplayer) Room.TellStack();
        Game.cashGameBustedBuyInDialog.Offer();
    }

    /// <summary>Shows a player's final place in the tournament: the local player's in a dialog, an opponent's in a banner.</summary>
    private static void TellPlace(Player player, (int Place, int Sharers) place)
    {
        if (player.localSeatIndex == 0)
        {
            Game.Stake.ShowPlacement(place.Place, place.Sharers);
            return;
        }

        var texts = World.Current.Localisation;
        NotificationBanner.Say(texts.Format("sitAndGo.out", Markup.Escape(player.Name), texts.Get("position." + place.Place.ToString(GameCulture.Numbers))));
    }

    /// <summary>
    /// Removes busted players who neither buy chips nor leave in time: their game has probably frozen. The start of the next hand stops this routine.
    /// </summary>
    private IEnumerator GiveUpOnBustedPlayers()
    {
        yield return Wait.Seconds(GameConstants.TIME_OUT_TO_WAITING_FOR_PLAYERS_THAT_BUSTED + GameConstants.DEFAULT_TIME_TO_AUTO_FOLD);
        while (!GameController.LeadsTable) yield return null;
        foreach (var player in table.BustedHumanPlayers())
        {
            HxDebug.LogWarningSF("{0} does not answer", player.Name);
            if (player.localSeatIndex == 0) Game.LeaveTable();
            else player.hasLeft = true;
        }
    }

    private static IEnumerator WaitForBustedPlayerOnHeadToHead(Player bustedPlayer)
    {
        if (!bustedPlayer.isBusted) yield break;
        HxDebug.LogSF("Waiting for busted player {0} to Buy IN or LEAVE...", bustedPlayer.ActorId);
        while (bustedPlayer is { isBusted: true, hasLeft: false }) yield return Wait.Seconds(BuyInCheckInterval);
        if (!bustedPlayer.hasLeft) bustedPlayer.Avatar.ShowWaitingForNewHand(false);
    }
}
