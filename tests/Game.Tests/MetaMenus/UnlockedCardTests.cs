/*
 * Closes the dialog for unlocked cards again and again: each close must bring up the next waiting
 * card, and the last one must hide the dialog.
 */
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.MetaMenus;

public class UnlockedCardTests : ExhibitRun
{
    private readonly UnlockedCardDialog dialog;

    public UnlockedCardTests()
        : base(new NewBelongings())
    {
        Finger.Wait(60);
        dialog = Interface.Get<UnlockedCardDialog>();
    }

    [Fact]
    public void Cards_are_shown_one_after_the_other_also_one_that_comes_when_the_player_has_done_with_the_last()
    {
        Assert.Equal(CardType.Lasso, dialog.actionCardView.actionCard!.Type);
        dialog.OnClosedButtonMsg();
        Assert.Equal(CardType.BeanStew, dialog.actionCardView.actionCard!.Type);
        dialog.OnClosedButtonMsg();
        // Kept short so that the next card arrives just after the last was closed; it must still
        // be showing 60 frames later.
        Finger.Wait(3);
        dialog.Show(CardType.Tomahawk);
        Finger.Wait(60);
        Assert.Equal((CardType.Tomahawk, true), (dialog.actionCardView.actionCard!.Type, dialog.Object.IsActive));
        dialog.OnClosedButtonMsg();
        Finger.Wait(60);
        Assert.False(dialog.Object.IsActive);
    }
}
