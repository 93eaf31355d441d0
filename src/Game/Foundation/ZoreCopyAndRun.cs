using System.Globalization;

namespace Faceoff.GameCore.Foundation;

/// <summary>
/// Lets several games on one machine play against each other: the command line says who logs in, how large the window is and which cards the bots hold. An
/// example: "--dev username:jo password:x otherParams:debugParam;MUTE~resolution;640,480". The password can also be in the environment variable
/// FACEOFF_PASSWORD, as other users of the machine can read command lines.
/// </summary>
public static class ZoreCopyAndRun
{
    private const string PasswordKey = "password:";
    private const string PasswordVariable = "FACEOFF_PASSWORD";

    private static readonly (int Width, int Height) DEF_RES = (640, 480);

    /// <summary>Whether the tutorials for new players are skipped, which saves developers time.</summary>
    public static bool AreTutorialsSkipped
    {
        get => Switches.Instance.AreTutorialsSkipped;
        set => Switches.Instance.AreTutorialsSkipped = value;
    }

    /// <summary>The action cards that bots get in each hand, as <see cref="CardType"/> numbers. If the list is empty, bots keep their own cards.</summary>
    public static IReadOnlyList<int> botActionCards => Switches.Instance.BotActionCards;

    /// <summary>Reads the command line, if the program was started for developers. The game calls this before anything else.</summary>
    public static void PrepareForMultiInstance()
    {
        if (!DeveloperTools.IsArmed) return;
        var args = HxDebug.GetComandLineArgs();
        StoreLogin(args);
        if (!HxDebug.ComandLineArgsContains(args, "otherParams")) return;
        foreach (var part in HxDebug.ProcessComandLineArg(args, "otherParams").Split('~'))
        {
            var pair = part.Split(';');
            if (pair.Length < 2) continue;
            if (pair[0] == "debugParam") SetSwitches(pair[1].Split(','));
            else if (pair[0] == "resolution") ResizeWindow(pair[1].Split(','));
            else if (pair[0] == "botAactionParam") Switches.Instance.BotActionCards = Array.ConvertAll(pair[1].Split(','), ReadCard);
        }
    }

    /// <summary>Gives the bots the action cards from the command line, in place of those that they were just dealt.</summary>
    public static void OverrideBotCards()
    {
        if (botActionCards.Count == 0) return;
        foreach (var bot in GameController.Instance.playerList!.Where(static player => player.IsBot))
        {
            for (var i = bot.actionCards.Count - bot.numActionCardsAddedForNewHand; i < bot.actionCards.Count; i++)
            {
                // Some numbers stand for no card: then the bot keeps its own.
                if (ActionCard.CreateCardFromByte((byte)botActionCards[i % botActionCards.Count]) is not { } card) continue;
                card.LocalSeatIndex = bot.localSeatIndex;
                bot.actionCards[i] = card;
            }
        }
    }

    private static void StoreLogin(string[] args)
    {
        // The password is everything after the key, colons included.
        var password = Array.Find(args, static arg => arg.StartsWith(PasswordKey, StringComparison.Ordinal))?[PasswordKey.Length..]
            ?? Environment.GetEnvironmentVariable(PasswordVariable);
        if (string.IsNullOrEmpty(password) || !HxDebug.ComandLineArgsContains(args, "username")) return;
        var username = HxDebug.ProcessComandLineArg(args, "username");
        if (username.Length == 0) return;
        HxPrefs.Instance.SetString(HxPrefs.usernameKey, username);
        HxPrefs.Instance.SetPassword(password);
    }

    private static void SetSwitches(string[] names)
    {
        DiceUI.forceCorrect |= names.Contains("FORCE_DICE");
        MultiplayerManager.showMultiplayerDebugInfo |= names.Contains("MP_LOG");
        Switches.Instance.AreTutorialsSkipped |= names.Contains("SKIP_TUT");
        if (!names.Contains("MUTE")) return;
        foreach (var key in (ReadOnlySpan<string>)[SimpleSoundManager.musicMutedKey, SimpleSoundManager.sfxMutedKey, SimpleSoundManager.voiceMutedKey])
            HxPrefs.Instance.SetInt(key, 0);
        HxPrefs.Instance.Save();
    }

    private static void ResizeWindow(string[] sides)
    {
        var screen = World.Current.Machine.Screen;
        if (sides.Length == 2 && IsSide(sides[0], screen.Width, out var width) && IsSide(sides[1], screen.Height, out var height))
        {
            World.Current.Machine.ResizeWindow(width, height);
            return;
        }

        HxDebug.LogSF("[ZORE Error] Invalid resolution data. Numbers must be exactly a pair. Width and Height. Using default Res: {0}", DEF_RES);
        World.Current.Machine.ResizeWindow(DEF_RES.Width, DEF_RES.Height);

        bool IsSide(string text, int limit, out int side)
        {
            if (!int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out side))
            {
                HxDebug.LogSF("[ZORE Error] Invalid resolution number {0}", text);
                return false;
            }

            if (side > 0 && side < limit) return true;
            HxDebug.LogSF(
                "[ZORE Error] Resolution Number {0}, must be int and cannot be larger then: {1} x {2}", text, screen.Width, screen.Height);
            return false;
        }
    }

    private static int ReadCard(string text)
    {
        var isNumber = int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var card);
        HxDebug.Log(isNumber ? $"*-* Found : {card}" : "*-* Not Found");
        return card;
    }

    /// <summary>What the command line has switched on for this run.</summary>
    private sealed class Switches : HxInstance<Switches>
    {
        public bool AreTutorialsSkipped { get; set; }
        public int[] BotActionCards { get; set; } = [];
    }
}
