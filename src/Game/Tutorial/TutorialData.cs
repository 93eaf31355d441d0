using PlayerData = Faceoff.GameCore.Test.PlayerData;

namespace Faceoff.GameCore.Tutorial;

/// <summary>The table of a tutorial as its script sets it up: who plays there, and which cards are dealt.</summary>
public sealed class TutorialData
{
    public string fileName = "";
    public string folderName = "Tutorials";
    public int numActionCardsEach;

    /// <summary>The players by seat: the local player, the bots, then empty seats.</summary>
    public PlayerData[] players = [];

    public int numBots;
    public int dealerPosition = -1;
    public int bigBlind = 50;
    public bool isCardsFaceUp;

    /// <summary>The playing cards in the order in which they are dealt; if there are none, the deck stays as it is.</summary>
    public string[] cards = [];

    /// <summary>The action cards in the order in which they are dealt.</summary>
    public string[] actionCards = [];

    /// <summary>The tutorial's script: the table's set-up, then the commands.</summary>
    public string[] lines = [];

    public int NumActualPlayers => numBots + 1;

    public IEnumerable<string> PlayerNames => players.Take(NumActualPlayers).Select(static player => player.name);

    public string Path => $"{folderName}/{fileName}";

    /// <summary>Makes the players of the table: the local one, then the bots.</summary>
    public PlayerList GetPlayers()
    {
        var list = new PlayerList(NumActualPlayers);
        foreach (var (seat, slot) in players.Take(NumActualPlayers).Index())
        {
            var player = new Player(slot.name, slot.chipStack) { localSeatIndex = seat };
            SetUp(player, slot);
            if (seat > 0) player.SetAsBot(Player.BOT_OFFSET_INDEX + seat);
            list.Add(player);
        }

        return list;
    }

    /// <summary>Sets a player up as the script describes the seat.</summary>
    public static void SetUp(Player player, PlayerData slot)
    {
        // The name may be a text key. If it isn't, `Get` returns it unchanged.
        player.Name = World.Current.Localisation.Get(slot.name);
        player.InitialStack = player.ChipStack = slot.chipStack;
        (player.heroIndex, player.ShotsLeft, player.IconIndex, player.Level) = (slot.heroIndex, slot.shotsLeft, slot.iconIndex, slot.level);
        player.HandsLeftToWinToRechargeAbility = slot.isAbilityCharged ? (byte)0 : HeroAbilityData.Get((Hero)slot.heroIndex).handsToRecharge;
    }
}
