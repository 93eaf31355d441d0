using System.Numerics;
using System.Text;
using Faceoff.Engine.Input;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tutorial;

/// <summary>
/// Runs the tutorials. A tutorial at the table is a single hand that is controlled by a script: the script deals the cards, makes the other players' moves,
/// explains, and lets the player use only what the tutorial is about. The hand changes nothing in the account.
/// </summary>
public sealed partial class FTUEManager : HxInstanceMB<FTUEManager>
{
    /// <summary>The offset from a button to the middle of the hand that points at it.</summary>
    public static readonly Vector2 INSTRUCTION_HAND_BUTTON_OFFSET = new(-130f, -50f);

    /// <summary>What could be clicked at the table when the tutorial began, except for cards, settings and the exit.</summary>
    private readonly List<BoxCollider> gameplayColliders = [];

    private Routine? executeScriptCoroutineHandle;

    /// <summary>Whether a tutorial is played at the table: its script deals the cards.</summary>
    public static bool IsInTutorial { get; set; }

    /// <summary>Whether all moves wait, as the tutorial explains something or has yet to begin.</summary>
    public static bool AreMovesPaused { get; set; }

    /// <summary>The number of action cards that the tutorial deals to each seat.</summary>
    public static int NumActionCardsEach => InstanceIfAny?.currentTutorialData?.numActionCardsEach ?? 0;

    public InstructionHand instructionHand { get; set; } = null!;

    /// <summary>The panels on which the dealer explains something at the table.</summary>
    public TutorialCallOut callOut { get; set; } = null!;

    /// <summary>The current tutorial, or the last one.</summary>
    public TutorialData? currentTutorialData { get; private set; }

    /// <summary>The panel on which the dealer explains something in the menus.</summary>
    public CallOutData callOutData { get; set; } = null!;

    /// <summary>Darkens the menus, except for what the dealer is explaining.</summary>
    public TableShade shade { get; set; } = null!;

    /// <summary>Called with the tutorial's name when it has ended, completed or not. Returns true if it has started the next tutorial.</summary>
    public Func<string, bool>? onTutorialFinished { get; set; }

    private static GameController Game => GameController.Instance;

    private static BoxCollider SettingsCollider => Game.settingsButton.Object.Require<BoxCollider>();

    /// <summary>Undoes everything that the tutorial has changed, after the table has been cleared.</summary>
    /// <returns>False if the next tutorial has begun. The screen then stays dark until its table is ready.</returns>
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

    /// <summary>Keeps a highlighted object in front of the blur, but blurs it while a message box covers the tutorial.</summary>
    /// <param name="lit">The highlighted object.</param>
    /// <param name="home">The object's own layer.</param>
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
