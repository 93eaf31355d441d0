/*
 * Turns a script's text into a TutorialData for the table, and single script lines into a command
 * with its argument text. ParseTutorial calls ReadScript and stores the result before it opens the
 * table. The seven header lines that are read, at fixed positions, each pass through Value, which
 * checks the keyword and keeps the text after the first colon, and then through a converter. The
 * methods share no state, but order counts inside ReadScript: the seats come first, as the
 * dealer's position and both decks depend on them.
 */
using System.Globalization;
using Faceoff.GameCore.Test;
using PlayerData = Faceoff.GameCore.Test.PlayerData;

namespace Faceoff.GameCore.Tutorial;

/// <content>Reads the scripts of the tutorials. The first ten lines set up the table. Line 11 is skipped, and the commands follow.</content>
public sealed partial class FTUEManager
{
    private const int MostSeats = 5;
    private const int HeaderEnd = 10;

    /// <summary>Reads the complete set-up of a script before anything at the table changes, so that a script with a mistake has no effect.</summary>
    public static TutorialData ReadScript(string tutorialName, string script)
    {
        // A script with Windows line ends leaves a '\r' on each line. It does no harm here, as
        // GetContentsAfterColon and ParseLine trim it away.
        var lines = script.Split('\n');
        HxDebug.AssertSF(lines.Length >= HeaderEnd, "Tutorial {0} ends before its table is set up", tutorialName);
        var players = ParsePlayers(lines[3], out var numBots);
        // Leave out the filler seats, so that neither the search for the dealer nor the decks see
        // them. Three entries give numBots = 2, and so seats 0 to 2.
        var seats = players[..(numBots + 1)];
        var data = new TutorialData
        {
            fileName = tutorialName,
            lines = lines,
            players = players,
            numBots = numBots,
            dealerPosition = ParseDealer(lines[4], seats),
            bigBlind = ParseBigBlind(lines[5]),
            isCardsFaceUp = ParsePlayCardsFaceUp(lines[6]),
            cards = ParseCards(lines[7]),
            numActionCardsEach = ParseNumActionCardsEach(lines[8]),
            actionCards = ParseActionCards(lines[9]),
        };
        // The search gives -1 for an unknown name. Check it here, as both deck builders below take
        // the position.
        HxDebug.Assert(data.dealerPosition >= 0, "Could not find dealer in player list");
        // If a seat names its own cards, the deck is rebuilt from the seats, the dealer's position
        // and the listed cards. Otherwise the list from the script is used as it stands.
        if (Array.Exists(seats, static seat => seat.playingCards.Length > 0))
        {
            data.cards = TestHarness.GetNextTestPlayingCardDeck(seats, data.dealerPosition, data.cards);
        }

        if (Array.Exists(seats, static seat => seat.actionCards.Length > 0))
        {
            data.actionCards = TestHarness.GetNextTestActionCardDeck(seats, data.dealerPosition, data.numActionCardsEach, data.actionCards);
        }

        return data;
    }

    /// <summary>Reads the line with the players in a tutorial's script. Returns all seats, the empty ones last.</summary>
    public static PlayerData[] ParsePlayers(string line, out int numBots)
    {
        // Commas separate seats and colons separate a seat's fields, so no field can contain
        // either. Only the first colon of the line is cut off, which keeps those inside the
        // entries.
        var entries = Value(line, "Players:", "Expecting 'Players' list at line 4").Split(',');
        HxDebug.AssertSF(entries.Length <= MostSeats, "A tutorial has {0} seats at most", MostSeats);
        // The first entry is not counted as a bot.
        numBots = entries.Length - 1;
        var players = new PlayerData[MostSeats];
        for (var seat = 0; seat < MostSeats; seat++)
        {
            players[seat] = seat < entries.Length
                ? ParsePlayer(entries[seat])
                : new() { name = "CHANGE ME", chipStack = 0, heroIndex = 0, iconIndex = 0, level = 0 };
        }

        return players;
    }

    /// <summary>Returns the dealer's seat, or -1.</summary>
    public static int ParseDealer(string line, PlayerData[] players)
    {
        var name = Value(line, "Dealer:", "Expecting 'Dealer' at line 5");
        // The match is exact, including capitals. A seat's name is not trimmed before its colon,
        // so a space there prevents a match. If two seats share a name, the first one wins.
        return Array.FindIndex(players, player => player.name == name);
    }

    public static int ParseBigBlind(string line) => Int(Value(line, "BigBlind:", "Expecting 'BigBlind' at line 6"));

    public static bool ParsePlayCardsFaceUp(string line) => bool.Parse(Value(line, "PlayCardsFaceUp:", "Expecting 'PlayCardsFaceUp' at line 7"));

    public static string[] ParseCards(string line) => List(Value(line, "Cards:", "Expecting 'Cards' at line 8"));

    public static int ParseNumActionCardsEach(string line) =>
        Int(Value(line, "NumActionCardsEach:", "Expecting 'NumActionCardsEach' at line 9"));

    public static string[] ParseActionCards(string line) => List(Value(line, "ActionCards:", "Expecting 'ActionCards' at line 10"));

    /// <summary>Returns the text after the first colon; the whole text if there is no colon.</summary>
    public static string GetContentsAfterColon(string text) => text[(text.IndexOf(':') + 1)..].Trim();

    /// <summary>Splits a script's line into command and arguments. False for an unknown command.</summary>
    public static bool ParseLine(string line, out FTUECommandType command, out string content)
    {
        (command, content, line) = (FTUECommandType.EmptyLine, "", line.Trim());
        if (line.Length == 0) return true;
        // The order of these tests decides what a line is: a comment or a step may contain '|'
        // without becoming a callout. "Step 3: Hello" gives the content "3,Hello".
        var colon = line.IndexOf(':');
        if (line.StartsWith("//", StringComparison.Ordinal))
        {
            (command, content) = (FTUECommandType.Comment, line[2..].Trim());
        }
        else if (line.StartsWith("Step ", StringComparison.Ordinal) && colon >= 0)
        {
            (command, content) = (FTUECommandType.Step, $"{line["Step ".Length..colon]},{GetContentsAfterColon(line)}");
        }
        else if (line.Contains('|'))
        {
            (command, content) = (FTUECommandType.CallOut, line);
        }
        else
        {
            var name = (colon < 0 ? line : line[..colon]).Trim();
            if (!TryParseName(name, out command))
            {
                HxDebug.LogErrorSF("{0} is not a member of the CommandType enumeration.", name);
                return false;
            }

            // Only the first colon separates, so the arguments may contain more of them.
            content = colon < 0 ? "" : GetContentsAfterColon(line);
        }

        return true;
    }

    /// <summary>Finds a value by its name, in capitals or not. Unlike <c>Enum.TryParse</c>, accepts neither numbers nor lists of names.</summary>
    private static bool TryParseName<T>(string name, out T value)
        where T : struct, Enum
    {
        // GetNames and GetValues both sort by value, so one index fits both.
        var index = Array.FindIndex(Enum.GetNames<T>(), known => known.Equals(name, StringComparison.OrdinalIgnoreCase));
        value = index < 0 ? default : Enum.GetValues<T>()[index];
        return index >= 0;
    }

    private static PlayerData ParsePlayer(string entry)
    {
        var fields = entry.Trim().Split(':');
        HxDebug.AssertSF(fields.Length >= 7, "A seat needs seven fields: {0}", entry);
        // An unknown hero is logged, and the variable then holds the enumeration's default value.
        if (!TryParseName(fields[1].Trim(), out Hero hero)) HxDebug.LogErrorSF("{0} is not a member of the Hero enumeration.", fields[1]);
        return new()
        {
            name = fields[0],
            heroIndex = (byte)hero,
            chipStack = Int(fields[2]),
            shotsLeft = Byte(fields[3]),
            iconIndex = Byte(fields[4]),
            level = Byte(fields[5]),
            isAbilityCharged = bool.Parse(fields[6]),
            playingCards = [.. Words(7).Select(PlayingCardInfo.Parse)],
            actionCards = [.. Words(8).Select(ActionCardInfo.Parse)],
        };

        // The fields with a seat's cards are optional. If a field is missing, return no cards.
        string[] Words(int field) => field < fields.Length ? fields[field].Split(' ', StringSplitOptions.RemoveEmptyEntries) : [];
    }

    private static string Value(string line, string keyword, string complaint)
    {
        // The keyword must open the line, in the same capitals and with no space before it.
        HxDebug.Assert(line.StartsWith(keyword, StringComparison.Ordinal), complaint);
        return GetContentsAfterColon(line);
    }

    /// <summary>
    /// Splitting an empty text would give one empty entry, so return no entries instead. Entries
    /// are not trimmed: "a, b" gives "a" and " b".
    /// </summary>
    private static string[] List(string value) => value.Length == 0 ? [] : value.Split(',');

    /// <summary>
    /// The invariant culture makes a script read the same under each system language. Empty text,
    /// other characters or an overflow throw, which ends the start of the tutorial in
    /// ParseTutorial's catch block.
    /// </summary>
    private static int Int(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Accepts 0 to 255; 256 throws an OverflowException.
    /// </summary>
    private static byte Byte(string text) => byte.Parse(text, CultureInfo.InvariantCulture);
}
