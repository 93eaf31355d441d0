namespace Faceoff.GameCore.GameFlow;

/// <summary>Leads the game at the table: whose turn it is, what comes next, and who sees what of it.</summary>
public sealed partial class GameController : HxInstanceMB<GameController>
{
    /// <summary>How far a hand is, by the number of community cards that lie open.</summary>
    public enum PokerStageType
    {
        PreFlop = 0,
        Flop = 3,
        Turn = 4,
        River = 5,
        Null = 6,
    }

    /// <summary>The table; none away from one.</summary>
    public Table? pokerTable { get; set; }

    /// <summary>The seats by seat index; the same list as the table's.</summary>
    public PlayerList? playerList { get; set; }

    /// <summary>The views of the seats, by seat index.</summary>
    public List<TableAvatar> avatars { get; set; } = [];

    public Dealer dealer { get; set; } = null!;

    /// <summary>The local player's place in the master client's order of the seats.</summary>
    public int localIndexAsFoundOnMC { get; set; }

    /// <summary>The hands that were started at this table; 1 during the first.</summary>
    public int NumMatches { get; private set; }

    public bool WaitingForRemotePokerAction { get; set; }

    public bool localPlayerHasDonePokerAction { get; private set; }

    public bool UsingActionOrHeroPower { get; set; }

    public Player? CurrentPlayer => pokerTable?[pokerTable.CurrentSeatIndex];

    public Player LocalPlayer => pokerTable![0];

    public TableType CurrentTableType => MenuManager.Instance.currentTableData!.type;

    public PokerStageType PokerStage => (PokerStageType)pokerTable!.getCommunityCards().CountInUse;

    /// <summary>The stage before the latest cards were opened.</summary>
    public PokerStageType PreviousPokerStage => PokerStage switch
    {
        PokerStageType.Turn => PokerStageType.Flop,
        PokerStageType.River => PokerStageType.Turn,
        _ => PokerStageType.PreFlop,
    };

    /// <summary>Whether the local player is to move.</summary>
    public bool IsLocalPlayerPlaying => pokerTable is { CurrentSeatIndex: 0 } && !LocalPlayer.IsBot && !localPlayerHasDonePokerAction;

    public void SetNumMatchesDuringDeserializartionOnly(int numMatches) => NumMatches = numMatches;

    /// <summary>The seat here of a seat in the master client's order.</summary>
    public int ConvertMasterClientPlayerIdToLocalTable(int index)
    {
        var seats = pokerTable!.GetPlayers().Count;
        return (index + seats - localIndexAsFoundOnMC) % seats;
    }

    public void PassTurn(int localSeatIndex) => PassTurn(pokerTable![localSeatIndex]);

    /// <summary>Ends a player's turn. A player who was folded out of turn only has none to come: the one on turn keeps it.</summary>
    public void PassTurn(Player player)
    {
        if (!player.isWaitingForTurn)
        {
            HxDebug.Log("<color=red>Player has already done their turn. Skipping PassTurn</color>");
            return;
        }

        player.isWaitingForTurn = false;
        if (player != CurrentPlayer) return;
        if (player.localSeatIndex == 0) localPlayerHasDonePokerAction = true;
        else WaitingForRemotePokerAction = false;
    }

    /// <summary>A seat has made its move.</summary>
    public void EndTurnOnScreen(int localSeatIndex)
    {
        avatars[localSeatIndex].CancelTimer();
        if (localSeatIndex == 0) NotificationCenter.Post(NotificationType.UpdateCards);
    }

    /// <summary>Gives up the table.</summary>
    public void LeaveTable()
    {
        NotificationCenter.Post(NotificationType.PlayerLeavingTable, LocalPlayer.ActorId);
        NotificationCenter.Post(NotificationType.CancelledAction);
        pokerTable = null;
        playerList = null;
        NotificationCenter.Post(NotificationType.KillTable);
    }
}
