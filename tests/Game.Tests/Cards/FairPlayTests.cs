using static Faceoff.GameCore.GameFlow.GameController;

namespace Faceoff.GameCore.Tests.Cards;

public sealed class FairPlayTests : CardRun
{
    [Theory]
    [InlineData(1000, 200)]
    [InlineData(250, 150)]
    public void Takes_two_big_blinds_from_the_chosen_stack_if_there_are_so_many(int stack, int taken)
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, stack, 1000);
        Play(CardType.FairPlay);
        Assert.Equal([900 + taken, stack - 100 - taken, 900], Stacks);
    }
}
