using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>
/// A player who taps anything at random, in the menus and at tables, while the service is lost, comes back or refuses requests. The same seed gives the
/// same taps.
/// </summary>
public class StormTests(House house) : LocalRoadRun(house)
{
    /// <summary>The buttons that lead to a table, through a hand and back. Pure chance would rarely lead to a table.</summary>
    private static readonly string[] WayOn =
    [
        "Play", "cashGame", "tournament", "Min", "Mid", "Max", "Tournament", "betOrRaiseButton", "ButtonConfirm", "allInButton", "callOrCheckButton",
        "foldButton", "buyMoreInGameChipsButton", "button.ok", "leaveTable.buttonLeave",
    ];

    private static readonly Type[] Refusals = [typeof(AccountDetails), typeof(NamedEvent), typeof(BuyVirtualGoods)];

    private bool isNew;

    protected override bool IsNewPlayer => isNew;

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 0.2)]
    [InlineData(3, 1.5)]
    [InlineData(26, 0)]
    [InlineData(4, 4)]
    [InlineData(218, 1.5)]
    [InlineData(5, 0.2, true)]
    [InlineData(6, 5, true)]
    public void However_wildly_somebody_taps_there_is_always_a_way_back_to_the_menu(int seed, double delay, bool refuses = false)
    {
        var dice = Begin(seed, delay);
        for (var i = 0; i < 150; i++)
        {
            if (dice.Next(12) == 0) Accounts.IsGone = !Accounts.IsGone;
            if (dice.Next(12) == 0) Rooms.IsGone = !Rooms.IsGone;
            if (refuses) Accounts.Refused.SymmetricExceptWith(Refusals.Where(_ => dice.Next(30) == 0));
            TapAnything(dice);
            Wait(dice.NextDouble() * dice.NextDouble() * 6);
        }

        (Accounts.IsGone, Rooms.IsGone) = (false, false);
        Accounts.Refused.Clear();
        do
        {
            Reach("Play", dice);
            // A window may still be opening or closing.
            Wait(2);
        }
        while (!CanTap("Play"));

        AssertInMenu();
        Wait(30);
        var chips = PlayerData.currency.chips!;
        var shown = MenuManager.Instance.infoBar.chipsInfoBarElement.value;
        Assert.Equal((ChipsAtServer, ChipsAtServer, ChipsAtServer), (chips.serverCachedVal, chips.visualVal, shown));
        Reach("cashGame", dice, by: "Play");
        TakeLines(LogLevel.Error);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(96, 0)]
    [InlineData(209, 0.6)]
    [InlineData(362, 0.6)]
    [InlineData(460, 0.3)]
    public void However_wildly_a_new_player_taps_there_is_a_way_to_a_table_and_out_by_its_door(int seed, double delay)
    {
        isNew = true;
        var dice = Begin(seed, delay);
        for (var i = 0; i < 150; i++)
        {
            TapAnything(dice);
            Wait(dice.NextDouble() * dice.NextDouble() * 6);
        }

        bool isLesson;
        do
        {
            Reach("leaveTable.buttonLeave", dice, by: "leaveTableButton");
            isLesson = FTUEManager.IsInTutorial;
            Tap("leaveTable.buttonLeave");
            Until(static () => MenuManager.IsInMainMenu, "The way home");
        }
        while (isLesson);
        TakeLines(LogLevel.Error);
    }

    private SeededRandom Begin(int seed, double delay)
    {
        Start(delay);
        Until(() => IsThere("Tap to Continue"), "The splash screen leading on");
        World.Random = new SeededRandom(seed);
        return new(seed);
    }

    /// <summary>Taps until the button <paramref name="aim"/> can be reached: on <paramref name="by"/> if possible, otherwise at random.</summary>
    private void Reach(string aim, Random dice, string by = "")
    {
        for (var i = 0; !CanTap(aim); i++)
        {
            // Random taps may need many tries.
            Assert.True(i < 1000, $"Nobody finds the way to '{aim}'. {Describe()}");
            if (CanTap(by)) TapIfThere(by);
            // The busy overlay's only button would cancel the search for a table.
            else if (!MenuManager.throbbler.IsShowing) TapAnything(dice);
            Wait(1);
        }
    }

    private void TapAnything(Random dice)
    {
        // Random taps can't finish a lesson, and some lessons have no button to leave.
        if (FTUEManager.IsInTutorial && Dialog.CurrentDialog is null && dice.Next(10) == 0) GameController.Instance.LeaveTable();
        if (MenuManager.InstanceIfAny?.connectDialog.Object.IsActive == true) Write("Jo");
        if (dice.Next(2) == 0 && TryFillDeck()) return;
        var names = World.FindAll<UiButton>().Where(static button => button.Object.Get<BoxCollider>() is not null)
            .Select(static button => button.Object.Name).Where(CanTap).Distinct().ToArray();
        if (names.Length == 0) return;
        var onwards = Array.FindAll(names, WayOn.Contains);
        var choice = onwards.Length > 0 && dice.Next(2) == 0 ? onwards : names;
        TapIfThere(choice[dice.Next(choice.Length)]);
    }

    /// <summary>Puts a card into an incomplete deck, as the collection book closes only with a complete one.</summary>
    private bool TryFillDeck()
    {
        if (World.Find("Free Place") is not { } place) return false;
        var card = Array.Find(Enum.GetNames<CardType>(), name => World.Find(name)?.Get<ZoomableActionCardInViewer>() is { CanBeDraggedInEditor: true } && CanTap(name));
        if (card is null) return false;
        Drag(card, place);
        return true;
    }
}
