/*
 * Checks small helpers for amounts, sequences, file names and dates. The tests compare inputs with
 * fixed results and share no state; only the one for file names touches the disk, in a temporary
 * folder of its own.
 */
namespace Faceoff.GameCore.Tests.Foundation;

public class ExtensionTests
{
    [Fact]
    public void Amounts_are_short()
    {
        (int Amount, string Text)[] amounts =
        [
            (999, "999"), (1000, "1K"), (1540, "1.5K"), (1560, "1.6K"), (99_999, "100K"), (100_000, "100K"), (999_999, "999K"),
            (1_540_000, "1.5M"), (123_456_789, "123M"), (1_234_567_890, "1,234M"), (-5000, "-5,000"),
        ];
        // One decimal is kept below ten units, so 1540 gives 1.5K and 1560 gives 1.6K. Millions
        // are the largest unit, and negative amounts are only grouped.
        Assert.All(amounts, static amount => Assert.Equal(amount.Text, amount.Amount.KiloFormat()));
    }

    /// <summary>
    /// Positive places turn to the left. On four letters 5 acts like 1, but -5 leaves the order as
    /// it was.
    /// </summary>
    [Theory]
    [InlineData(0, "abcd")]
    [InlineData(1, "bcda")]
    [InlineData(-1, "dabc")]
    [InlineData(5, "bcda")]
    [InlineData(-5, "abcd")]
    public void Sequences_turn(int places, string expected) => Assert.Equal(expected, string.Concat("abcd".ToCharArray().Rotate(places)));

    [Theory]
    [InlineData("a.txt", "a(1).txt")]
    [InlineData("a(1).txt", "a(2).txt")]
    [InlineData("b(x).txt", "b(x)(1).txt")]
    [InlineData("new.txt", "new.txt")]
    public void A_file_that_is_there_keeps_its_name(string wanted, string free)
    {
        var folder = Directory.CreateTempSubdirectory("faceoff").FullName;
        foreach (var name in new[] { "a.txt", "a(1).txt", "b(x).txt" }) File.WriteAllText(Path.Combine(folder, name), "");
        // Frees the first number, so that this case gets (1) while a(1).txt itself counts up to
        // (2).
        if (wanted == "a.txt") File.Delete(Path.Combine(folder, "a(1).txt"));
        Assert.Equal(Path.Combine(folder, free), EditorExtensionsSupport.AppendFileNumberIfExists(Path.Combine(folder, wanted)));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// 15 January 2020 is a Wednesday, so Wednesday gives the same day and Thursday goes back six
    /// days to the 9th. The time of day is dropped.
    /// </summary>
    [Theory]
    [InlineData(DayOfWeek.Monday, 13)]
    [InlineData(DayOfWeek.Wednesday, 15)]
    [InlineData(DayOfWeek.Thursday, 9)]
    public void Weeks_start_on_the_day_asked_for(DayOfWeek day, int date) =>
        Assert.Equal(new DateTime(2020, 1, date), new DateTime(2020, 1, 15, 14, 0, 0).StartOfWeek(day));
}
