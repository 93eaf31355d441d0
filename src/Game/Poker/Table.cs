using System.Collections;

namespace Holdem;

/// <summary>
/// The state of one game: seats, cards, pot, blinds and whose turn it is. Every client holds its own and changes it by the same steps. It
/// decides nothing: the game controller leads, the seats' moves and the action cards change it.
/// </summary>
public sealed partial class Table : IEnumerable<Player>
{
    /// <summary>Asks for a dealer drawn by lot.</summary>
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

    /// <summary>The catalogue's row of this table.</summary>
    public TableData tableData { get; }

    /// <summary>Who made the last bet or raise of this betting round; -1 when nobody did.</summary>
    public int lastPlayerIdWhoMadeBet { get; set; } = -1;

    /// <summary>The moves made in this hand.</summary>
    public byte moveCount { get; set; }

    /// <summary>The shots each seat gets for a hand.</summary>
    public byte startShots { get; private set; }

    /// <summary>All bets are made, and the hand runs to its end: what <see cref="IsBettingOver"/> said before this move.</summary>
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

    /// <summary>The player on a seat; counting on past the last one begins again with the first.</summary>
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

    /// <summary>Gives a seat to somebody else, in the middle of a hand if need be. What was put in from there stays the seat's part of the pot.</summary>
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

    /// <summary>The bot that makes room for a human: one that nobody has met yet, if there is any.</summary>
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

    /// <summary>The seats that still play for the pot.</summary>
    public List<Player> GetPlayersPlaying() => players.FindAll(static player => player.IsInHand);

    public List<Player> NonAllInPlayersPlaying() => players.FindAll(static player => player.IsInHand && player.ChipStack != 0);

    public List<Player> BustedPlayers() => players.FindAll(static player => player.IsPlaying && player.isBusted);

    public List<Player> BustedHumanPlayers() => players.FindAll(static player => player.CanBuyBackIn);

    /// <summary>Who loses the last chip with this hand, the local player not counted. Those who have long been out are marked as busted.</summary>
    public int NumBustedPlayers() => players.Skip(1).Count(static player => player is { IsPlaying: true, isBusted: false, ChipStack: 0 });

    public int NumberOfAllInPlayers() => players.Count(static player => player.IsAllIn);

    /// <summary>One seat is left that plays for the pot.</summary>
    public bool EveryoneElseFolded() => IsUncontested && players.Exists(static player => player.IsInHand);

    /// <summary>The same, or none is left, as all who had not folded have gone: nobody has anything to decide any more.</summary>
    public bool IsUncontested => players.Find(static player => player.IsInHand) == players.FindLast(static player => player.IsInHand);

    public bool EveryoneAllIn() => NumberOfAllInPlayers() == players.Count;

    public bool EveryoneAllInExceptOne() => NumberOfAllInPlayers() + 1 == players.Count;

    public bool NoOneAllIn() => NumberOfAllInPlayers() == 0;

    /// <summary>The burnt cards of the seat that has lost most.</summary>
    public int NumDestroyedPlayerHoleCards() => players.Max(static player => Burnt(player.GetHoleCards()));

    public int NumDestroyedCards() => Burnt(tableHand) + NumDestroyedPlayerHoleCards();

    private static int Burnt(Hand hand)
    {
        var burnt = 0;
        for (var i = 0; i < hand.CountInUse; i++) burnt += hand.getCard(i).isBurnt ? 1 : 0;
        return burnt;
    }
}
