using System.Numerics;
using System.Text;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tutorial;

/// <summary>The hand that shows a new player where to click or drag. It plays its list of moves and clicks once, or again and again.</summary>
public sealed class InstructionHand(UiSprite sprite)
{
    private const float PressTime = 0.3f;
    private const float DragTime = 1f;

    private readonly List<InstructionHandAction> animation = [];

    /// <summary>The steps that the pointing hand has yet to play. Steps that are added while the hand plays wait for its next start.</summary>
    private readonly Queue<InstructionHandAction> actions = [];

    private InstructionHandAction? currentAction;
    private Action? callback;
    private float currentAlpha;
    private bool isNextPassDue;

    /// <summary>Whether the finger of the pointing hand is pressed.</summary>
    public enum ClickState
    {
        CLICKED = 0,
        UNCLICKED = 1,
    }

    public UiSprite sprite { get; } = sprite;

    public bool IsPlaying { get; private set; }

    /// <summary>Whether the pointing hand repeats its click or drag.</summary>
    public bool Loop { get; set; }

    /// <summary>Whether the pointing hand is hidden, for example while a dialog is open.</summary>
    public bool ForceHide { get; private set; }

    public ClickState CurrentState
    {
        get;
        set
        {
            field = value;
            sprite.SpriteName = value == ClickState.UNCLICKED ? "hand_unclicked" : "hand_clicked";
        }
    }

    /// <summary>Returns one step of the pointing hand's animation.</summary>
    public InstructionHandAction this[int index] => animation[index];

    public void Initialise()
    {
        CurrentState = ClickState.UNCLICKED;
        ChangeAlpha(0f);
        sprite.Object.IsActive = true;
    }

    public void AddAnimationToQueue(InstructionHandAction action)
    {
        // Ignore the callback of a step that isn't the current one: a fade that is stopped in its last frame still calls back.
        action.Callback = () =>
        {
            if (action == currentAction) PlayNextAction();
        };
        animation.Add(action);
    }

    public void AddAnimationsToQueue(IEnumerable<InstructionHandAction> list)
    {
        foreach (var action in list) AddAnimationToQueue(action);
    }

    /// <summary>Sets the callback for the end of the pointing hand's animation.</summary>
    public void SetCallback(Action? callback) => this.callback = callback;

    /// <summary>Plays the pointing hand's animation, unless it is already playing.</summary>
    public void Play()
    {
        if (IsPlaying) return;
        foreach (var action in animation) actions.Enqueue(action);
        (IsPlaying, isNextPassDue) = (true, false);
        PlayNextAction();
    }

    /// <summary>Stops and hides the pointing hand. Its list of moves and clicks stays, for the next <see cref="Play"/>.</summary>
    public void Stop()
    {
        currentAction?.ForceStop();
        currentAction = null;
        actions.Clear();
        ChangeAlpha(0f);
        sprite.Flip = Flip.None;
        IsPlaying = Loop = isNextPassDue = false;
    }

    /// <summary>Deletes all steps of the pointing hand's animation. The current step still runs to its end.</summary>
    public void Clear()
    {
        actions.Clear();
        animation.Clear();
    }

    /// <summary>Shows again and again where to click.</summary>
    public void Tap(Vector2 place) => Repeat(
        new InstructionHandActionWait(PressTime), Move(0f, place), new InstructionHandActionShow(0f), new InstructionHandActionClick(),
        new InstructionHandActionWait(PressTime), new InstructionHandActionUnclick());

    /// <summary>Shows a drag from one place to another again and again.</summary>
    public void Drag(Vector2 from, Vector2 to) => Repeat(
        Move(0f, from), new InstructionHandActionShow(PressTime), new InstructionHandActionClick(), Move(DragTime, to),
        new InstructionHandActionUnclick(), new InstructionHandActionHide(PressTime));

    /// <summary>
    /// Begins the next repetition of the pointing hand's steps, if it is due. It begins in a new frame, as steps that take no time would loop for ever.
    /// </summary>
    public void Update()
    {
        if (isNextPassDue) Play();
    }

    public void ChangeAlpha(float value)
    {
        currentAlpha = value;
        sprite.Alpha = ForceHide ? 0f : value;
    }

    /// <summary>Fades the pointing hand in or out.</summary>
    /// <returns>The id of the tween.</returns>
    public int ChangeAlpha(float value, float duration, Action onComplete) =>
        MyTween.ValueTo(CoroutineRunner.Instance, sprite.Alpha, value, duration, ChangeAlpha, onComplete: onComplete);

    /// <summary>Returns the position of an object in the units in which the pointing hand moves.</summary>
    public Vector2 PlaceOf(SceneObject target)
    {
        var place = sprite.Object.ToLocalDirection(target.Position);
        return new(place.X, place.Y);
    }

    /// <summary>Shows the pointing hand only at the table and in menus that tutorials use, so never over a dialog.</summary>
    public void OnStateChange(Notification note)
    {
        ForceHide = (StateManager.State)note.data! is not (
            StateManager.State.MainMenu or StateManager.State.CardsViewerAction or StateManager.State.CardsViewerActionZoom or
            StateManager.State.CardsViewerAchievements or StateManager.State.CardsViewerAchievementsZoom or StateManager.State.CardsViewerMissions or
            StateManager.State.CardsViewerMissionsZoom or StateManager.State.CardsViewerLore or StateManager.State.CardsViewerActionCardsBack or
            StateManager.State.GameSelect or StateManager.State.TableSelectCash or StateManager.State.Play or StateManager.State.PlayPokerAction or
            StateManager.State.PlayPokerBetting or StateManager.State.PlayQuick);
        ChangeAlpha(currentAlpha);
    }

    public void Describe(StringBuilder text)
    {
        if (animation.Count == 0) return;
        text.AppendLine("INSTRUCTION HAND:");
        if (currentAction is not null) text.Append("Current Action : ").Append(currentAction).AppendLine();
        foreach (var action in animation) text.Append("Action : ").Append(action).AppendLine();
    }

    private static InstructionHandActionMoveAbsolute Move(float duration, Vector2 place) =>
        new(duration, duration > 0f ? PressTime : 0f, MyTween.Ease.InOutSine, MyTween.CoordinateSystem.Local, place);

    private void Repeat(params InstructionHandAction[] steps)
    {
        Stop();
        Clear();
        AddAnimationsToQueue(steps);
        Loop = true;
        Play();
    }

    private void PlayNextAction()
    {
        if (actions.TryDequeue(out currentAction)) currentAction.DoAction(this);
        else DonePlaying();
    }

    private void DonePlaying()
    {
        IsPlaying = false;
        callback?.Invoke();
        // Read `Loop` after the callback, which may change it.
        isNextPassDue = Loop;
    }
}
