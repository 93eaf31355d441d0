using System.Collections.Frozen;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>Plays the animations of action cards. Their classes are found by name: <see cref="FairPlay"/> has <see cref="FairPlayAnimation"/>.</summary>
public sealed partial class ActionCardsAnimationManager : HxInstanceMB<ActionCardsAnimationManager>
{
    private static readonly FrozenDictionary<CardType, Template> Animations = Enum.GetValues<CardType>()
        .Select(static kind => (Kind: kind, Type: typeof(ActionCard).Assembly.GetType($"{typeof(ActionCard).Namespace}.{kind}Animation")))
        .Where(static animation => animation.Type is not null)
        .ToFrozenDictionary(static animation => animation.Kind, static animation => ActionCardAnimationBase.TemplateOf(animation.Type!));

    private readonly List<ActionCardAnimationBase> activeAnimations = [];
    private readonly Dictionary<AnchorSide, UiAnchor> animationAnchors = [];

    /// <summary>Whether an animation is running, even if it waits for a player's choice.</summary>
    public bool BusyWithActionCardAnimation => activeAnimations.Count > 0;

    /// <summary>Plays the animation of the action card's kind.</summary>
    /// <param name="actionCard">The card.</param>
    /// <param name="otherData">What the animation needs to know, such as the target.</param>
    /// <param name="onComplete">Called when the animation is over; at once if this kind of card has none.</param>
    /// <param name="intermediateActions">The card's changes at the table, called in this order.</param>
    /// <returns>The animation; null if this kind of card has none.</returns>
    public ActionCardAnimationBase? PerformAnimation(ActionCard actionCard, object? otherData, Action onComplete, params Action[] intermediateActions)
    {
        if (!Animations.TryGetValue(actionCard.Type, out var template))
        {
            HxDebug.LogErrorSF("No Animation was found for: {0}", actionCard.Type);
            foreach (var moment in intermediateActions) moment();
            onComplete();
            return null;
        }

        var animation = (ActionCardAnimationBase)Pool.Get(template).Spawn(Object);
        activeAnimations.Add(animation);
        actionCard.isAnimating = true;
        animation.Perform(actionCard, otherData, intermediateActions, WhenPerformAnimationCompletes, onComplete);
        return animation;
    }

    /// <summary>Returns an anchor for animations that stays at this side of the screen.</summary>
    public UiAnchor GetAnimationAnchor(AnchorSide side)
    {
        if (animationAnchors.TryGetValue(side, out var anchor)) return anchor;
        return animationAnchors[side] = new SceneObject(side.ToString(), Object).Add<UiAnchor>(pin => pin.Side = side);
    }

    /// <summary>Takes a prop out of its pool.</summary>
    public ActionCardPropHelper GetProp(PropList propType)
    {
        var template = World.Resources.Template(PropPrefab.PathOf(propType));
        HxDebug.AssertSF(template is not null, "Could not find prop of type: {0}", propType);
        var count = propType switch
        {
            // These props are needed in pairs: two tomahawks for two cards, and two revolvers for the winner of a hand.
            PropList.Tomahawk or PropList.Gun => 2,
            // The pool holds a beer for each opponent.
            PropList.BeerPint => GameController.Instance.avatars.Count - 1,
            _ => 1,
        };
        return (ActionCardPropHelper)Pool.Get(template, count).Spawn(Object);
    }

    private void WhenPerformAnimationCompletes(ActionCardAnimationBase animation)
    {
        activeAnimations.Remove(animation);
        animation.Despawn();
    }
}
