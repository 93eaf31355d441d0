/*
 * Overrides two static values by key, reads them back and puts the old ones back, since other
 * tests share them.
 */
namespace Faceoff.GameCore.Tests.GameFlow;

/// <summary>Which of the game's numbers the tuning sheet can change.</summary>
public sealed class GameConstantsTests
{
    [Fact]
    public void The_sheet_changes_what_it_may()
    {
        var (cards, time) = (GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND, GameConstants.DEFAULT_TIME_TO_AUTO_FOLD);
        // 300 is cut to 44, while 25 is taken as it is. The first key is shorter than the field's
        // name, which is itself refused.
        Assert.True(GameConstants.Override("MAXIMUM_ACTION_CARDS", 300) && GameConstants.Override("DEFAULT_TIME_TO_AUTO_FOLD", 25));
        Assert.Equal((44, 25f), (GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND, GameConstants.DEFAULT_TIME_TO_AUTO_FOLD));
        Assert.False(GameConstants.Override("MAXIMUM_ACTION_CARDS_IN_HAND", 1));
        (GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND, GameConstants.DEFAULT_TIME_TO_AUTO_FOLD) = (cards, time);
    }
}
