/*
 * Plays a RandomTable for each seed from 0 to 1999, and names the seed in the failure if one
 * throws.
 */
namespace Faceoff.Online.Tests.Rooms;

public class RoomOrderTests
{
    [Fact]
    public void Whatever_the_members_do_each_hears_a_story_that_holds_together()
    {
        for (var seed = 0; seed < 2000; seed++)
        {
            try
            {
                new RandomTable(seed).Play();
            }
            catch (Exception exception)
            {
                Assert.Fail($"Seed {seed}: {exception}");
            }
        }
    }
}
