using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>Each card jumps out of the hand, and a tomahawk comes flying and splits it.</summary>
public sealed class TomahawkAnimation : ActionCardAnimationBase
{
    private const float HighestCard = 0.33f;
    private const float TimeBetween = 0.25f;
    private const float FlightTime = 0.5f;
    private const float StuckTime = 2f;
    private const float DropTime = 0.5f;
    private const float InitScale = 3f;
    private const float OnHitScale = 0.8f;
    private const int TurnsUntilHit = 3;

    /// <summary>The angle at which the tomahawk sticks in a card, in degrees.</summary>
    private const float StuckAngle = 20f;

    private const float CardScale = 1.05f;

    /// <summary>Where the cards are split: this share of the way from the middle of the table to their owner's seat.</summary>
    private const float WayToSeat = 0.69f;

    /// <summary>The offset from the middle of a card to the handle of the tomahawk that sticks in it.</summary>
    private static Vector3 Handle => AtTable(0.11f, -0.06f);

    private static Vector3 NextCard => AtTable(0.32f, 0f);

    protected override IEnumerator Steps(object? otherData)
    {
        var cards = (List<ActionCard>)otherData!;
        return OnStage(Motion.All(this, [.. cards.Select((card, index) => Strike(card, index, cards.Count))]));
    }

    private static IEnumerator Spin(ActionCardPropHelper axe, float from, float to, float time) => Motion.ValueTo(
        from, to, time, angle => axe.Object.Rotation = Angles.ToRotation(new(0f, 0f, angle)));

    private IEnumerator Strike(ActionCard card, int index, int count)
    {
        yield return Wait.Seconds(index * TimeBetween);
        var victim = Seat(card.LocalSeatIndex);
        var place = (victim.HeroHome * WayToSeat) + (NextCard * (index - ((count - 1) / 2f)));
        // Keeps the card below the instruction banner.
        place.Y = MathF.Min(place.Y, AtTable(0f, HighestCard).Y);
        var floor = bottomCenterOffScreen.GetWorldVirtualOffsetPosition().Y;
        var view = (ActionCardView)card.view!;
        using var split = new SplitCard(view);
        using var axe = Take(PropList.Tomahawk, rightOffScreenPos.GetWorldVirtualOffsetPosition());
        // Mirrored, so that the blade points forwards.
        var size = axe.Object.LocalScale * new Vector3(-1f, 1f, 1f);
        axe.Object.LocalScale = size * InitScale;
        SimpleSoundManager.Play(TomahawkSounds.TOMAHAWK_SPIN);
        yield return Motion.All(
            this, Present(view, place), Motion.MoveTo(axe, place + Handle, FlightTime, ease: MyTween.Ease.Linear),
            Motion.ScaleTo(axe, size * OnHitScale, FlightTime, MyTween.Ease.Linear),
            Spin(axe, StuckAngle - (TurnsUntilHit * 360f), StuckAngle, FlightTime));
        InvokeNextIntermediateAction();
        SimpleSoundManager.Play(TomahawkSounds.TOMAHAWK_HIT);
        SimpleSoundManager.Play(TomahawkSounds.CARD_FALL);
        victim.PlayFaceAnimation("sad");
        yield return split.Fall(this, floor);
        yield return Wait.Seconds(StuckTime - SplitCard.FallTime);
        SimpleSoundManager.Play(TomahawkSounds.TOMAHAWK_FALL);
        yield return Motion.All(
            this, Motion.MoveTo(axe, axe.Object.Position with { Y = floor }, DropTime, ease: MyTween.Ease.InCubic),
            Spin(axe, StuckAngle, StuckAngle + 360f, DropTime));
        // Hide the card split by the tomahawk until it is removed.
        view.Object.LocalScale = default;
        InvokeNextIntermediateAction();
    }

    /// <summary>Takes the card out of its fan, and shows it to everybody.</summary>
    private IEnumerator Present(ActionCardView view, Vector3 place)
    {
        view.fan?.RemoveCard(view, ActionCardsAnimationManager.Instance.Object);
        view.Object.SetLayerOfAll(Layer.UI);
        // Show the card in front of the played Tomahawk card.
        view.SetDepth(Scenes.Table.TableParts.PlayedCard + 4);
        // The card may be gone if its owner is just leaving the table.
        if (view.actionCard is { } card) card.IsFaceUp = true;
        return Motion.All(
            this, Motion.MoveTo(view, place, FlightTime), Motion.ScaleTo(view, new(CardScale), FlightTime, MyTween.Ease.OutBack),
            Motion.RotateTo(view, Quaternion.Identity, FlightTime));
    }
}
