using Faceoff.GameCore.Tests;

namespace Holdem.Tests;

/// <summary>A table that tests play at by hand: the seats and their state, without pictures, room or game flow.</summary>
public abstract class TableRun : TableSceneRun
{
    // Without XP, which would write the player's profile to disk at every fold.
    protected const string CashTable = "0,Test,5,CashGame,no,20,100,0.25,Chips,,,1,0,50,,,bg_posh,Posh";
    protected const string SitAndGoTable = "0,Test,5,SitAndGo,no,,,,Chips,1000,2000,1,0,100|200|400,3000,1000,bg_posh,Posh";

    protected TableRun()
    {
        StateManager.Instance.CurrentState = StateManager.State.Play;
        // Chips need more frames than these tests have.
        World.Find<ChipPlacer>()!.Destroy();
    }

    /// <summary>Seats players with these stacks, the local one first.</summary>
    protected Table Seat(string tableRow, params int[] stacks)
    {
        Seat(tableRow, stacks, static player => player.SetActorId(player.localSeatIndex + 1));
        Game.SetupAvatarsForTable(stacks.Length);
        return Table;
    }

    /// <summary>Starts a hand up to the first move, with the blinds paid.</summary>
    protected void StartHand()
    {
        // The last hand's cards and chips fly off.
        Play(2, 0.5);
        Table.StartNextMatch(shouldIncreaseBlinds: false);
        Table.GeneratePlayersHoleAndActionCards(isFirstMatch: true);
        Table.DealCommunityCards();
        if (Game.CurrentTableType == TableType.CashGame)
        {
            Table.CollectAnte();
            foreach (var player in Table) player.amountAddedToPotThisBettingRound = 0;
        }

        Table.PaySmallBlind();
        Table.PayBigBlind();
    }

    /// <summary>Gives the turn to the next seat.</summary>
    protected Player NextPlayer()
    {
        Table.CurrentSeatIndex = Table.incrementIndex(Table.CurrentSeatIndex);
        return Game.CurrentPlayer!;
    }

    protected void EndBettingRound()
    {
        Table.lastPlayerIdWhoMadeBet = -1;
        Table.AreHoldemCardsFrozen = false;
        foreach (var player in Table) player.amountAddedToPotThisBettingRound = 0;
        Pot.amountToCall = 0;
        for (var cards = Table.IsInPreflop ? 3 : 1; cards > 0 && !Table.IsInRiverOrFaceoff; cards--) Table.ShowNextCard();
        Table.CurrentSeatIndex = Table.DealerPosition;
        Table.ResetAllPlayersTurn();
    }
}
