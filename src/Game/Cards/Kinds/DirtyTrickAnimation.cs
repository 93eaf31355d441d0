using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>A revolver appears in front of the card's owner, aims at the chosen community card and shoots a hole into it.</summary>
public sealed class DirtyTrickAnimation : ActionCardAnimationBase
{
    private const float OwnGun = 2f;
    private const float OthersGun = 1.2f;

    /// <summary>Where an opponent's revolver appears: 0 is the middle of the table, 1 is the opponent's seat.</summary>
    private const float BehindSeat = 1.7f;
    private const float InHand = 0.86f;

    private static readonly AnimationPositioning OwnHip = new(Engine.Ui.AnchorSide.Bottom, new(0f, 90f, 0f));

    protected override IEnumerator Steps(object? otherData)
    {
        var target = (CardView)otherData!;
        var (isMine, seat) = (currentActionCard.LocalSeatIndex == 0, Seat(currentActionCard.LocalSeatIndex).HeroHome);
        using var gun = (GunController)Take(PropList.Gun, isMine ? bottomCenterOffScreen.GetWorldVirtualOffsetPosition() : seat * BehindSeat);
        gun.Object.LocalScale *= isMine ? OwnGun : OthersGun;
        yield return gun.FireGun(isMine ? OwnHip.GetWorldVirtualOffsetPosition() : seat * InHand, target.Object.Position, InvokeNextIntermediateAction);
    }
}
