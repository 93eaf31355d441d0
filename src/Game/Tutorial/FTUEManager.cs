using System.Numerics;
using System.Text;
using Faceoff.Engine.Input;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tutorial;

/// <summary>
/// Gives lessons. A lesson at the table is a single hand that a script leads: it deals the cards, makes the others' moves, explains, and lets the player touch
/// only what is to be learned. The hand changes nothing in the account.
/// </summary>
public sealed partial class FTUEManager : HxInstanceMB<FTUEManager>
{
    /// <summary>From a button to the middle of the hand that points at it.</summary>
    public static readonly Vector2 INSTRUCTION_HAND_BUTTON_OFFSET = new(-130f, -50f);

    /// <summary>What could be touched at the table when the lesson began, besides the cards and the way out.</summary>
    private readonly List<BoxCollider> gameplayColliders = [];

    private Routine? executeScriptCoroutineHandle;

    /// <summary>Whether a tutorial is played at the table: its script deals the cards.</summary>
    public static bool IsInTutorial { get; set; }

    /// <summary>Whether all moves wait, as the tutorial explains something or has yet to begin.</summary>
    public static bool AreMovesPaused { get; set; }

    /// <summary>The number of action cards that the tutorial deals to each seat.</summary>
    public static int NumActionCardsEach => InstanceIfAny?.currentTutorialData?.numActionCardsEach ?? 0;

    public InstructionHand instructionHand { get; set; } = null!;

    /// <summary>What the dealer explains at the table.</summary>
    public TutorialCallOut callOut { get; set; } = null!;

    /// <summary>The current lesson, or the last one.</summary>
    public TutorialData? currentTutorialData { get; private set; }

    /// <summary>What the dealer explains in the menus.</summary>
    public CallOutData callOutData { get; set; } = null!;

    /// <summary>Darkens the menus but for what the dealer speaks of.</summary>
    public TableShade shade { get; set; } = null!;

    /// <summary>Called with the lesson's name when it has ended, finished or not. Returns true when something else has taken over the screen.</summary>
    public Func<string, bool>? onTutorialFinished { get; set; }

    private static GameController Game => GameController.Instance;

    private static BoxCollider SettingsCollider => Game.settingsButton.Object.Require<BoxCollider>();

    /// <summary>Undoes all that the lesson has changed, after the table has been cleared away.</summary>
    /// <returns>False when something else has taken over the screen, which stays dark until that is ready.</returns>
    public bool OnLeaveTable()
    {
        IsInTutorial = AreMovesPaused = GameConstants.FACE_UP_CARDS = false;
        GameConstants.DICE_OVERRIDE = 0;
        instructionHand.Stop();
        instructionHand.Clear();
        callOut.OnLeaveTable();
        executeScriptCoroutineHandle?.Stop();
        executeScriptCoroutineHandle = null;
        queuedScriptedCommands.Clear();
        TimeBetweenScriptedCommands = UsualPace;
        SetTableButtons(canLeave: true, hasSettings: true, canOpenSettings: true);
        EnableGameplayColliders(true);
        StopHighlightObjectAll();
        DisablePlayingCards();
        return onTutorialFinished?.Invoke(currentTutorialData?.fileName ?? "") != true;
    }

    public void EnableGameplayColliders(bool enable)
    {
        foreach (var collider in gameplayColliders) collider.Enabled = enable;
    }

    public static void EnableCollider(SceneObject? go, bool enable) => EnableCollider(go?.Get<BoxCollider>(), enable);

    public static void EnableCollider(BoxCollider? boxCollider, bool enable)
    {
        if (boxCollider is not null) boxCollider.Enabled = enable;
    }

    public static void EnableCollider(string name, bool enable) => EnableCollider(World.Current.Find(name), enable);

    /// <summary>
    /// Keeps a thing bright that a lesson shows. While a message box lies over the lesson, the thing goes back to its own layer, which is blurred.
    /// </summary>
    /// <param name="lit">What the lesson shows.</param>
    /// <param name="home">The layer that it lies on otherwise.</param>
    internal void KeepLit(SceneObject lit, Layer home)
    {
        var layer = Dialog.CurrentDialog is not null && instructionHand.ForceHide ? home : Layer.UI;
        if (lit.Layer != layer) lit.SetLayerOfAll(layer);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!IsAlive) return;
        instructionHand.Initialise();
        this.Hear(NotificationType.StateChange, instructionHand.OnStateChange);
        OnScreenDebugLog.AddDebugGlobalCallback(Describe, this);
    }

    protected override void OnUpdate()
    {
        instructionHand.Update();
        foreach (var light in spotlights) light.Hold();
    }

    protected override void OnDestroy() => IsInTutorial = AreMovesPaused = false;

    private void Describe(StringBuilder text)
    {
        if (Game.pokerTable is null) DescribeProgress(text);
        DescribeLesson(text);
        instructionHand.Describe(text);
    }

    private void GatherColliders()
    {
        gameplayColliders.Clear();
        Game.gameView.CollectAll(gameplayColliders, below: true, includeInactive: true);
        BoxCollider[] waysOut = [Game.leaveTableButton.Object.Require<BoxCollider>(), SettingsCollider];
        gameplayColliders.RemoveAll(collider => !collider.Enabled || waysOut.Contains(collider) || collider.Object.Get<CardViewBase>() is not null);
    }

    private static void SetTableButtons(bool canLeave, bool hasSettings, bool canOpenSettings)
    {
        Game.leaveTableButton.Object.IsActive = canLeave;
        Game.settingsButton.Object.IsActive = hasSettings;
        SettingsCollider.Enabled = canOpenSettings;
    }
}
