using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>
/// The base of all animations of action cards. A derived class only writes <see cref="Steps"/>, and gets its props by <c>using</c> and <see cref="Take"/>, so
/// that they are always put away at the end. An animation itself changes nothing in the game: it calls the callbacks of the card, which make the changes.
/// </summary>
public abstract partial class ActionCardAnimationBase : PoolObject
{
    protected const float genericAnimTime = 1f;
    protected const float genericExitTime = 0.5f;

    protected static readonly AnimationPositioning topCenterOffScreen = new(AnchorSide.Top, new(0f, 192f, 0f));
    protected static readonly AnimationPositioning bottomCenterOffScreen = new(AnchorSide.Bottom, new(0f, -192f, 0f));
    protected static readonly AnimationPositioning leftOffScreenPos = new(AnchorSide.Left, new(-471f, 0f, 0f));
    protected static readonly AnimationPositioning rightOffScreenPos = new(AnchorSide.Right, new(471f, 0f, 0f));

    private Action[] intermediateActions = [];
    private int intermediateActionsIndex;
    private Action<ActionCardAnimationBase>? whenOver;
    private Action? onComplete;
    private Routine? steps;

    /// <summary>The card that this animation belongs to.</summary>
    protected ActionCard currentActionCard { get; private set; } = null!;

    /// <summary>Whether the card performs a hero's ability.</summary>
    protected bool isHeroAbility => currentActionCard.isBeingUsedForHeroAbility;

    /// <summary>Whether the animation ends at once if the opponent on turn leaves the table.</summary>
    protected virtual bool EndsWhenOpponentLeaves => true;

    /// <summary>Returns a template that makes animations of this class.</summary>
    internal static Template TemplateOf(Type type)
    {
        var add = typeof(SceneObject).GetMethod(nameof(SceneObject.Add))!.MakeGenericMethod(type);
        return new(type.Name, root => add.Invoke(root, [null]));
    }

    internal void Perform(
        ActionCard card, object? otherData, Action[] moments, Action<ActionCardAnimationBase> whenOver, Action onComplete)
    {
        (currentActionCard, intermediateActions, intermediateActionsIndex) = (card, moments, 0);
        (this.whenOver, this.onComplete) = (whenOver, onComplete);
        steps = StartRoutine(Show(otherData));
    }

    /// <summary>Stops the animation at once, without calling the card's callbacks.</summary>
    internal void PutAway()
    {
        onComplete = null;
        steps?.Stop();
    }

    /// <summary>The steps of the animation.</summary>
    /// <param name="otherData">What the card has passed to the animation.</param>
    protected abstract IEnumerator Steps(object? otherData);

    /// <summary>Takes a prop out of its pool, and places it in the world.</summary>
    protected static ActionCardPropHelper Take(PropList prop, Vector3 place)
    {
        var taken = ActionCardsAnimationManager.Instance.GetProp(prop);
        taken.Object.SetLayerOfAll(Layer.UI);
        taken.Object.Position = place;
        return taken;
    }

    /// <summary>Returns a distance at the table in world units: on narrow screens, the table is smaller.</summary>
    protected static Vector3 AtTable(float x, float y) => new Vector3(x, y, 0f) * ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor;

    protected static TableAvatar Seat(int localSeatIndex) => GameController.Instance.avatars[localSeatIndex];

    /// <summary>Calls the card's next callback, which makes the card's next change at the table.</summary>
    protected void InvokeNextIntermediateAction()
    {
        if (intermediateActionsIndex < intermediateActions.Length) intermediateActions[intermediateActionsIndex++]();
        else HxDebug.LogError("There are no more Intermediate Actions available.");
    }

    private IEnumerator Show(object? otherData)
    {
        using var cancel = NotificationCenter.Hear(NotificationType.CancelledAction, OnCancelledAction);
        using var leave = NotificationCenter.Hear(NotificationType.PlayerLeavingTable, OnPlayerLeavingTable);
        try
        {
            yield return Steps(otherData);
        }
        finally
        {
            End();
        }
    }

    /// <summary>Cuts the animation short. The card still takes effect, because <see cref="End"/> makes its remaining changes.</summary>
    private void OnCancelledAction(Notification note) => steps?.Stop();

    /// <summary>
    /// Ends the animation if the opponent on turn leaves the table. If the local player leaves, the card is cancelled, which ends the animation as well.
    /// </summary>
    private void OnPlayerLeavingTable(Notification note)
    {
        if (EndsWhenOpponentLeaves && (int)note.data! != GameController.Instance.LocalPlayer.ActorId) steps?.Stop();
    }

    private void End()
    {
        currentActionCard.isAnimating = false;
        var (over, complete) = (whenOver!, onComplete);
        // If the animation was cut short, make the card's remaining changes now. Skip them while the game quits: the table may be gone.
        while (complete is not null && !App.isQuitting && intermediateActionsIndex < intermediateActions.Length) InvokeNextIntermediateAction();
        // Release the card and its table: the pool keeps this animation in memory.
        (currentActionCard, intermediateActions, whenOver, onComplete) = (null!, [], null, null);
        over(this);
        complete?.Invoke();
    }
}
