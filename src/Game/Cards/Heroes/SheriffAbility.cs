/*
 * Bars an opponent from using action cards by setting a flag on that player. DoAbility shows the
 * first instruction and leaves the choice to ChooseOpponent; DoActionOnSelectedPlayer then gets
 * the chosen player, pauses briefly and runs LockUp through Perform. Nothing in this class clears
 * the flag again.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>The Sheriff locks up a player, who can use neither action cards nor an ability until he or she has made the next move.</summary>
public sealed class SheriffAbility(int localSeatIndex) : HeroBaseAbility(Hero.Sheriff, localSeatIndex)
{
    private const float TimeToLook = 0.25f;

    protected override bool CanUseNowExtraCheck => ExtraCheck.AtLeastOnePlayerNotInJail(LocalSeatIndex);

    protected override IEnumerator DoAbility()
    {
        if (LocalSeatIndex == 0) NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, InstructionBannerHelper.GetDeed());
        else InstructionBannerHelper.Show();
        return ChooseOpponent(Target.AtLarge);
    }

    protected override IEnumerator DoActionOnSelectedPlayer(Player player)
    {
        yield return Wait.Seconds(TimeToLook);
        yield return Perform(() => LockUp(player));
    }

    private void LockUp(Player player)
    {
        player.CannotUseActionCardsForBettingRound = true;
        // The index, the close button and the player's name must be set before Show, which takes
        // no arguments and so relies on this shared state.
        InstructionBannerHelper.instructionIndex = 1;
        InstructionBannerHelper.showCloseButton = false;
        InstructionBannerHelper.TextData.AddOtherPlayerName(player);
        InstructionBannerHelper.Show();
        Game.CurrentPlayerAvatar.AppendToLog(World.Current.Localisation.Format("SheriffAbility.msg", player.Name));
        NotificationCenter.Post(NotificationType.UpdateCards);
    }
}
