using System.Collections;

namespace Holdem;

/// <summary>
/// The state of a game: players, cards, pot, blinds and turn. Each client has its own table and changes it by the same steps. The table decides nothing
/// itself: the game controller, the players' moves and action cards change it.
/// </summary>
public sealed partial class Table : IEnumerable<Player>
{
    /// <summary>The dealerPosition that chooses a random dealer.</summary>
    public const int AnyDealer = int.MinValue;

    private readonly PlayerList players;
    private readonly Hand tableHand = new(isCommunityHand: true);
    private readonly ActionDeck actionDeck = new();
    private readonly Pot mainPot;
    private Deck deck = new();
    private int currentSeatIndex;

    public Table(PlayerList players, TableData tableData, int dealerPosition)
    {
        this.players = players;
        mainPot = new(players);
        Ledger = new(this);
        this.tableData = tableData;
        DealerPosition = dealerPosition == AnyDealer ? World.Current.Random.Next(players.Count) : dealerPosition;
        startShots = GameConstants.DEFAULT_START_SHOTS;
        foreach (var player in players) player.SetPokerTable(this);
        SetBlinds(tableData.bigBlinds[0]);
    }

    /// <summary>The table's type, stakes and prizes.</summary>
    public TableData tableData { get; }

    /// <summary>The actor id of the player who made the last bet or raise of this betting round; -1 for none.</summary>
    public int lastPlayerIdWhoMadeBet { get; set; } = -1;

    /// <summary>The number of the current move in this hand.</summary>
    public byte moveCount { get; set; }

    /// <summary>The shots that each player gets for a hand.</summary>
    public byte startShots { get; private set; }

    /// <summary>Whether the remaining community cards are turned over without more bets. Updated before each player's turn.</summary>
    public bool isAutoShowingDown { get; set; }

    public int DealerPosition { get; set; }

    public int CurrentSeatIndex
    {
        get => currentSeatIndex;
        set
        {
            HxDebug.LogSF("Setting current index to {0}", value);
            currentSeatIndex = value;
        }
    }

    /// <summary>The player on a seat. An index past the last seat begins again with the first.</summary>
    public Player this[int seat]
    {
        get => players[seat];
        set => players[seat] = value;
    }

    public PlayerList GetPlayers() => players;

    public IEnumerator<Player> GetEnumerator() => players.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void AddPlayer(Player player) => players.Add(player);

    public void RemovePlayer(Player player) => players.Remove(player);

    public Pot getPot() => mainPot;

    public Hand getCommunityCards() => tableHand;

    public Deck GetDeck() => deck;

    public ActionDeck GetActionDeck() => actionDeck;

    public PlayerList GetPlayersOrderedStartingFrom(int seat) => [.. players.Skip(seat), .. players.Take(seat)];

    public PlayerList GetPlayersOrderedStartingFrom(Player player) => GetPlayersOrderedStartingFrom(player.localSeatIndex);

    public PlayerList GetOtherPlayers(Player player) => [.. players.Where(other => other != player)];

    /// <summary>Gives a seat to another player, even during a hand. The new player takes over the old one's chips in the pot.</summary>
    public void ReplacePlayerAtIndex(Player player, int index)
    {
        HxDebug.Log("Replace Players...");
        var oldPlayer = players[index];
        players[index] = player;
        player.localSeatIndex = index;
        oldPlayer.LeavePotTo(player);
        mainPot.ReplacePotPlayers(oldPlayer, player);
    }

    public List<Player> GetAiPlayers() => players.FindAll(static player => player.IsBot);

    /// <summary>Returns the bot whose seat a late joiner gets. Prefers an empty seat, which also counts as a bot.</summary>
    public Player GetAiPlayerAvailable()
    {
        var bots = GetAiPlayers();
        HxDebug.Assert(bots.Count > 0, "No AI player was found!");
        return bots.Find(static bot => !bot.IsPlaying) ?? bots[0];
    }

    public Player? GetPlayerWithActorId(int actorId)
    {
        var player = players.Find(player => player.ActorId == actorId);
        if (player is null) HxDebug.LogErrorSF("There is no player with the actor id {0} at the table", actorId);
        return player;
    }

    /// <summary>Returns the players who can still win the pot.</summary>
    public List<Player> GetPlayersPlaying() => players.FindAll(static player => player.IsInHand);

    public List<Player> NonAllInPlayersPlaying() => players.FindAll(static player => player.IsInHand && player.ChipStack != 0);

    public List<Player> BustedPlayers() => players.FindAll(static player => player.IsPlaying && player.isBusted);

    public List<Player> BustedHumanPlayers() => players.FindAll(static player => player.CanBuyBackIn);

    /// <summary>Returns how many opponents have lost their last chips in this hand.</summary>
    public int NumBustedPlayers() => players.Skip(1).Count(static player => player is { IsPlaying: true, isBusted: false, ChipStack: 0 });

    public int NumberOfAllInPlayers() => players.Count(static player => player.IsAllIn);

    /// <summary>Whether exactly one player can still win the pot.</summary>
    public bool EveryoneElseFolded() => IsUncontested && players.Exists(static player => player.IsInHand);

    /// <summary>Whether at most one player can still win the pot.</summary>
    public bool IsUncontested => players.Find(static player => player.IsInHand) == players.FindLast(static player => player.IsInHand);

    public bool EveryoneAllIn() => NumberOfAllInPlayers() == players.Count;

    public bool EveryoneAllInExceptOne() => NumberOfAllInPlayers() + 1 == players.Count;

    public bool NoOneAllIn() => NumberOfAllInPlayers() == 0;

    /// <summary>Returns the highest number of burnt hole cards that a player has.</summary>
    public int NumDestroyedPlayerHoleCards() => players.Max(static player => Burnt(player.GetHoleCards()));

    public int NumDestroyedCards() => Burnt(tableHand) + NumDestroyedPlayerHoleCards();

    private static int Burnt(Hand hand)
    {
        var burnt = 0;
        for (var i = 0; i < hand.CountInUse; i++) burnt += hand.getCard(i).isBurnt ? 1 : 0;
        return burnt;
    }
}
