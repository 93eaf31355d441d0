using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>
/// A community card that was exchanged for another. It lies beside the new card for comparison, and flies off when this object is disposed of.
/// </summary>
public sealed class SwappedCard : IDisposable
{
    private const float TimeToMakeRoom = 0.4f;
    private const float Size = 0.8f;

    /// <summary>How far the exchanged card lies below the new one, in heights of a card.</summary>
    private const float Below = 0.98f;

    /// <summary>Where the exchanged card lies if it is face down: on a free part of the table.</summary>
    private static readonly AnimationPositioning BesidePot = new(AnchorSide.Center, new(324f, -72f, 0f));

    private readonly CardViewBase place;
    private readonly CardViewBase copy;

    public SwappedCard(CardViewBase card)
    {
        place = card;
        copy = Pool.Get(CardTemplates.Playing).Spawn(ActionCardsAnimationManager.Instance.Object).Object.Require<CardViewBase>();
        // Hide the copy for a frame, until it looks like the old card.
        copy.Object.LocalScale = default;
    }

    /// <summary>Moves the exchanged card away to make room for the new one.</summary>
    /// <param name="host">The component that runs the animation.</param>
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
        // Dim the exchanged card only if it lies face up: a dimmed card back would almost disappear.
        copy.SetDimmed(isOpen);
    }

    public void Dispose()
    {
        if (copy.IsSpawned) copy.DeleteCard(withAnimation: true);
    }
}
