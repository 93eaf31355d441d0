/*
 * Looks up card backs by name: a name without a back of its own gives Normal and logs one error,
 * which is taken out of the log because Dispose fails the test for errors left there.
 */
namespace Faceoff.GameCore.Tests.MetaMenus;

public class ActionCardsCustomBackTests : GameRun
{
    [Theory]
    [InlineData("Alpha", ActionCardsCustomBack.Type.Alpha, 0)]
    [InlineData("Null", ActionCardsCustomBack.Type.Normal, 1)]
    [InlineData("7", ActionCardsCustomBack.Type.Normal, 1)]
    [InlineData("", ActionCardsCustomBack.Type.Normal, 1)]
    public void Whatever_an_account_names_cards_have_a_back(string name, ActionCardsCustomBack.Type type, int errors)
    {
        Assert.Equal(type, ActionCardsCustomBack.GetType(name));
        Assert.Equal(errors, TakeLines(LogLevel.Error).Length);
    }
}
