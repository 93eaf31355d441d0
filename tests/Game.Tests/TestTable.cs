namespace Faceoff.GameCore.Tests;

/// <summary>Tables to test at. Nobody gets XP there, or the player's profile would be written to disk at every fold.</summary>
internal static class TestTable
{
    public static TableData CashGame(int seats = 5, int bigBlind = 50, float ante = 0.25f, bool hasActionCards = true) => new(string.Create(
        GameCulture.Numbers, $"0,Test,{seats},CashGame,{YesOrNo(hasActionCards)},20,100,{ante},Chips,,,1,0,{bigBlind},,,bg_posh,Posh")) { tableNumber = 1 };

    public static TableData SitAndGo(int seats = 5, bool hasActionCards = true) => new(string.Create(
        GameCulture.Numbers, $"0,Test,{seats},SitAndGo,{YesOrNo(hasActionCards)},,,,Chips,1000,2000,1,0,100|200|400,3000,1000,bg_posh,Posh")) { tableNumber = 1 };

    public static TableData Of(TableType type, int seats = 5) => type == TableType.CashGame ? CashGame(seats) : SitAndGo(seats);

    private static string YesOrNo(bool value) => value ? "yes" : "no";
}
