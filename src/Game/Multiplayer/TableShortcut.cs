using System.Collections;
using System.Globalization;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Lets developers skip the splash screen and the menus: "--dev --table 3" on the command line leads straight to that table, and "--dev --lesson Bluff" to the
/// tutorial of that name. Several tutorials, separated by commas, follow each other.
/// </summary>
public sealed class TableShortcut : Component
{
    private const string TableSwitch = "--table";
    private const string LessonSwitch = "--lesson";

    protected override void OnCreate()
    {
        var words = World.Machine.Arguments;
        for (var i = 0; i < words.Count - 1; i++)
        {
            if (words[i] == TableSwitch) GoTo(words[i + 1]);
            else if (words[i] == LessonSwitch) StartRoutine(Stage(words[i + 1]));
        }
    }

    private static int BuyIn(TableData table) =>
        table.type == TableType.SitAndGo ? table.sitAndGoStartingChips : table.MinBuyIn;

    /// <summary>Whether the player can pay for the table. Reconnecting to a tournament is free.</summary>
    private static bool CanPay(TableData table) =>
        table.type == TableType.SitAndGo
            ? KeptPlace.At(table) is not null || Stake.CanPayFee(table)
            : PlayerData.currency.chips?.serverCachedVal >= table.MinBuyIn;

    private void GoTo(string number)
    {
        var tables = TableData.GetAllTableData();
        if (int.TryParse(number, CultureInfo.InvariantCulture, out var table) && table > 0 && table <= tables.Length)
        {
            StartRoutine(Go(TableData.GetTable(table)));
        }
        else
        {
            HxDebug.LogErrorSF("There is no table {0}: they go from 1 to {1}", number, tables.Length);
        }
    }

    private IEnumerator Go(TableData table)
    {
        yield return PassMenus();
        if (DeveloperTools.MayCheat || CanPay(table)) MenuManager.LaunchTable(table, BuyIn(table));
        else HxDebug.LogErrorSF("There are not enough chips for table {0}", table.tableNumber);
    }

    /// <param name="lessons">The names of the tutorials, separated by commas.</param>
    private static IEnumerator Stage(string lessons)
    {
        foreach (var lesson in lessons.Split(','))
        {
            yield return PassMenus();
            Interface.Get<TutorialSelectorDialog>().StartTutorial(lesson);
            yield return Wait.Until(static () => FTUEManager.IsInTutorial);
            yield return Wait.Until(static () => !FTUEManager.IsInTutorial);
        }
    }

    private static IEnumerator PassMenus()
    {
        ZoreCopyAndRun.AreTutorialsSkipped = true;
        // Try to close the splash screen in each frame, as this only works once the game's scene is loaded.
        while (MenuManager.isSplashScreen || MenuManager.InstanceIfAny is null)
        {
            yield return null;
            World.Current.Find<SplashScreen>()?.Close();
        }

        var server = HxServerManager.Instance;
        yield return Wait.Until(() => server.loginAndRegistrationHandler.IsLoggedIn && server.HasFinishedLoadingPlayerData);
        if (PlayerData.LastNameUsed.Length == 0) PlayerData.LastNameUsed = "Tester " + World.Current.Random.Next(100).ToString(GameCulture.Numbers);
    }
}
