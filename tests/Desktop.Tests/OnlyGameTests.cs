/*
 * Checks that OnlyGame.In gives a folder to one holder until it is disposed, and returns null
 * meanwhile.
 */
namespace Faceoff.Desktop.Tests;

public class OnlyGameTests
{
    [Fact]
    public void A_folder_belongs_to_one_game_at_a_time()
    {
        var folder = Directory.CreateTempSubdirectory("faceoff-").FullName;
        using (OnlyGame.In(folder)) Assert.Null(OnlyGame.In(folder));
        using (var next = OnlyGame.In(folder)) Assert.NotNull(next);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Where_no_folder_can_be_made_no_other_game_is_in_the_way()
    {
        var file = Path.GetTempFileName();
        // The parent is a file, so the folder can't be created; the game must start nevertheless.
        using (var game = OnlyGame.In(Path.Combine(file, "game"))) Assert.NotNull(game);
        File.Delete(file);
    }
}
