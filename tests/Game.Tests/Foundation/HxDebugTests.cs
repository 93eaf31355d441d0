/*
 * Checks how arguments are read, log lines are formatted and failed assertions are raised.
 */
namespace Faceoff.GameCore.Tests.Foundation;

public class HxDebugTests : GameRun
{
    [Theory]
    [InlineData("otherParams", "x")]
    [InlineData("username", "")]
    [InlineData("empty", "")]
    public void Reads_arguments_written_as_key_and_value(string key, string expected)
    {
        // A value ends at the next colon, so otherParams gives x. The argument usernameX counts as
        // containing username but gives it no value.
        string[] args = ["program", "otherParams:x:y", "usernameX:1", "empty:"];
        Assert.Equal(expected, HxDebug.ProcessComandLineArg(args, key));
        Assert.True(HxDebug.ComandLineArgsContains(args, key));
    }

    [Fact]
    public void A_log_line_comes_out_whatever_braces_it_holds()
    {
        HxDebug.LogSF("{0} bets {1}", "Jo", 1.5f);
        // A template that can't be formatted is logged as it stands, with its arguments in
        // brackets.
        HxDebug.LogSF("{name} {0", "Jo");
        Assert.Equal(["Jo bets 1.5", "{name} {0 (Jo)"], TakeLines(LogLevel.Log));
    }

    [Fact]
    public void A_failed_assertion_throws_its_message()
    {
        HxDebug.Assert(true, "fine");
        Assert.Equal("seat 3", Assert.Throws<AssertionFailedException>(() => HxDebug.AssertSF(false, "seat {0}", 3)).Message);
    }
}
