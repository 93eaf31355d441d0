/*
 * Recreates the last used action card, announces it by name, deals it to the owner's seat and ends
 * once no cards are moving.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>The Undertaker gets a copy of the last action card that was used in this hand.</summary>
public sealed class UndertakerAbility(int localSeatIndex) : HeroBaseAbility(Hero.Undertaker, localSeatIndex)
{
    protected override bool CanUseNowExtraCheck => Game.lastUsedActionCard is not null && Owner.HasRoomForActionCard;

    protected override IEnumerator DoAbility()
    {
        // The card goes through its byte code instead of being handed over itself.
        // CanUseNowExtraCheck has ruled out a null last card.
        var card = ActionCard.CreateCardFromByte(Game.lastUsedActionCard!.GetActionCardByteCode())!;
        InstructionBannerHelper.showCloseButton = false;
        InstructionBannerHelper.TextData.AddOtherActionCardName(card.Name);
        InstructionBannerHelper.Show();
        Game.CurrentPlayerAvatar.AppendToLog(World.Current.Localisation.Get("Undertaker.msg"));
        Game.dealer.DealActionCardToPlayer(LocalSeatIndex, card);
        while (CardViewBase.AreCardsMoving) yield return null;
    }
}
