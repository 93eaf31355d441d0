using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>A card of the board that has lost its place to another: it lies there for comparison, and flies off when this is disposed of.</summary>
public sealed class SwappedCard : IDisposable
{
    private const float TimeToMakeRoom = 0.4f;
    private const float Size = 0.8f;

    /// <summary>In heights of the card, from its place to where the player who has chosen it sees it.</summary>
    private const float Below = 0.98f;

    /// <summary>Where everybody else does: on the free felt beside the pot.</summary>
    private static readonly AnimationPositioning BesidePot = new(AnchorSide.Center, new(324f, -72f, 0f));

    private readonly CardViewBase place;
    private readonly CardViewBase copy;

    public SwappedCard(CardViewBase card)
    {
        place = card;
        copy = Pool.Get(CardTemplates.Playing).Spawn(ActionCardsAnimationManager.Instance.Object).Object.Require<CardViewBase>();
        // It looks like a new card until its first frame.
        copy.Object.LocalScale = default;
    }

    /// <summary>The card leaves its place, which is empty then.</summary>
    /// <param name="host">On whose behalf.</param>
    public IEnumerator MakeRoom(Component host)
    {
        yield return null;
        copy.ShowCopyOf(place);
        var (from, size, isOpen) = (place.Object.Position, place.Object.Scale / copy.Object.Parent!.Scale, place.cardBase!.IsFaceUp);
        (copy.Object.Position, copy.Object.Rotation, copy.Object.LocalScale) = (from, Quaternion.Identity, size);
        copy.Object.SetLayerOfAll(place.Object.Layer);
        var to = isOpen ? from - new Vector3(0f, Below * place.BoundsSizeWorldFromCollider().Y, 0f) : BesidePot.GetWorldVirtualOffsetPosition();
        place.Object.LocalScale = default;
        yield return Motion.All(host, Motion.MoveTo(copy, to, TimeToMakeRoom), Motion.ScaleTo(copy, size * Size, TimeToMakeRoom));
        // Of a back nothing would be left.
        copy.SetDimmed(isOpen);
    }

    public void Dispose()
    {
        if (copy.IsSpawned) copy.DeleteCard(withAnimation: true);
    }
}
