using System.Collections.Frozen;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>
/// Shows what an action card does. An animation is the class that bears its kind's name and "Animation", a prop is a <see cref="PropPrefab"/>:
/// both are found by themselves.
/// </summary>
public sealed partial class ActionCardsAnimationManager : HxInstanceMB<ActionCardsAnimationManager>
{
    private static readonly FrozenDictionary<CardType, Template> Animations = Enum.GetValues<CardType>()
        .Select(static kind => (Kind: kind, Type: typeof(ActionCard).Assembly.GetType($"{typeof(ActionCard).Namespace}.{kind}Animation")))
        .Where(static animation => animation.Type is not null)
        .ToFrozenDictionary(static animation => animation.Kind, static animation => ActionCardAnimationBase.TemplateOf(animation.Type!));

    private readonly List<ActionCardAnimationBase> activeAnimations = [];
    private readonly Dictionary<AnchorSide, UiAnchor> animationAnchors = [];

    /// <summary>Whether an animation is running, or waits for a choice in the middle.</summary>
    public bool BusyWithActionCardAnimation => activeAnimations.Count > 0;

    /// <summary>Shows the animation of a card's kind.</summary>
    /// <param name="actionCard">The card.</param>
    /// <param name="otherData">What the animation needs to know, such as the target.</param>
    /// <param name="onComplete">Called when the animation is over; at once for a kind without one.</param>
    /// <param name="intermediateActions">What the animation triggers at the table, one after the other.</param>
    /// <returns>The animation; none when the kind has none.</returns>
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

    /// <summary>Returns an object that stays at this side of the screen.</summary>
    public UiAnchor GetAnimationAnchor(AnchorSide side)
    {
        if (animationAnchors.TryGetValue(side, out var anchor)) return anchor;
        return animationAnchors[side] = new SceneObject(side.ToString(), Object).Add<UiAnchor>(pin => pin.Side = side);
    }

    /// <summary>Takes a prop out of its pool. It lies where it was made.</summary>
    public ActionCardPropHelper GetProp(PropList propType)
    {
        var template = World.Resources.Template(PropPrefab.PathOf(propType));
        HxDebug.AssertSF(template is not null, "Could not find prop of type: {0}", propType);
        var count = propType switch
        {
            // A tomahawk for each of two cards, or a revolver for each hand.
            PropList.Tomahawk or PropList.Gun => 2,
            // A beer for each opponent.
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
