using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// The animated bust of a hero: in the ring of a seat, as the dealer, or large in the menu. The bust looks around, breathes, blinks and plays facial
/// animations, and other code can move its joints.
/// </summary>
public sealed partial class AlignBust : Component
{
    /// <summary>How many times larger heroes are in front of the table than at their seats.</summary>
    public const float scaleMultiplier = 3f;

    /// <summary>The position of a hero in the ring of his or her seat.</summary>
    public static readonly Vector3 localRingPosition = new(0f, -100f, -80f);

    /// <summary>The offset from the hero's position to the middle of the ring, in world units for a ring at scale 1.</summary>
    public Vector3 offsetWorld { get; set; }

    /// <summary>The beginning of the names of this hero's sounds.</summary>
    public string characterName { get; set; } = "";

    public bool isMale { get; set; } = true;

    /// <summary>How far down the hero moves to disappear in the ring, in the ring's units.</summary>
    public float yLocalTranslation { get; set; } = 200f;

    /// <summary>
    /// Whether the hero is at his or her own seat. Stays true during a ride across the screen, so that even an interrupted ride ends at the seat.
    /// </summary>
    public bool isInOwnRing { get; set; }

    /// <summary>Whether the player is out of the hand. If so, the hero's hat doesn't stick out of the round frame (ring).</summary>
    public bool IsOutOfPlay
    {
        get => materialHandler.mainMaterial.IsClosed;
        set => materialHandler.mainMaterial.IsClosed = value;
    }

    public AlignBustMaterialHandler materialHandler { get; } = new();

    /// <summary>The tweens of the hero's current move, such as the one out of the ring.</summary>
    public MyTweenAnimationIdKeeper currentManualAnimationId { get; } = new();

    /// <summary>The position of the mouth, to which drinks are lifted and scarves are attached.</summary>
    public Vector3 Joint3JointWorldPosition => joint3Joint.Position;

    /// <summary>The middle of the ring that hides the lower part of the hero.</summary>
    public Vector3 GetOriginPosition => Object.Position + offsetWorld * RingSize;

    public Vector3 GetRingWorldPosition => Object.Parent!.Position;

    /// <summary>The scale of the round frame (ring) around the hero; 1 is the frame's natural size.</summary>
    internal float RingSize => ((host?.bustAnchor ?? Object.Parent)?.Scale.Y ?? 1f) / UiRoot.Scale;

    public void PlayCharacterSound(string soundName) =>
        SimpleSoundManager.Play($"{characterName}_{soundName}")?.SetRandomPitch(SoundControl.SlightVariation);

    /// <summary>Finds the joints and the picture of the hero's figure. Call this right after building the figure.</summary>
    internal void SetUp()
    {
        materialHandler.Init(this);
        isInOwnRing = true;
        FindJoints();
        animator = Object.GetInChildren<BustAnimator>(includeInactive: true)!;
    }

    protected override void OnCreate() => DebugViewManager.AddPage(DrawDebugButtons, this);

    protected override void OnEnable()
    {
        lookAtTargetWorldPos = _eyesLookAtWorldPos = _lookAtWorldPos = NeutralWorldPos;
        StartRoutine(Breathe());
        StartRoutine(Blink());
        MyTween.WaitForAFrame(this, () => materialHandler.isMaterialUpdate = true);
    }

    protected override void OnDisable()
    {
        // Disabling the hero ends an unfinished move: put the hero back into the ring at once.
        if (manualAnimationEnabled || !isInOwnRing) ReturnAtOnce();
        EndBlink();
        isPlayingAnimation = manualAnimationEnabled = false;
        animator.Enabled = true;
        materialHandler.ResetClippingRadius();
    }

    protected override void OnUpdate() => WatchDebugKey();

    protected override void OnLateUpdate()
    {
        // The ring can move: adapt the clipping to it while the hero is inside.
        if (isInOwnRing && !manualAnimationEnabled && !isStandingUp) materialHandler.isMaterialUpdate = true;
        materialHandler.OnLateUpdate();
        if (!isPlayingAnimation && !manualAnimationEnabled) TurnToTarget();
        Pose();
        if (isDebug) ShowLookPoints();
    }
}
