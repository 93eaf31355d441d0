using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// A hero's living bust: in a seat's ring, behind the dealer's place, large in the menu. It looks about, breathes, blinks, makes faces, and
/// lets others move its joints. Here: its body, and what others ask about it.
/// </summary>
public sealed partial class AlignBust : Component
{
    /// <summary>By how much heroes grow when they leave their ring for the stage.</summary>
    public const float scaleMultiplier = 3f;

    /// <summary>Where a bust stands in the ring of its seat.</summary>
    public static readonly Vector3 localRingPosition = new(0f, -100f, -80f);

    /// <summary>From the bust's place to the middle of its ring, in world units for a ring of natural size.</summary>
    public Vector3 offsetWorld { get; set; }

    /// <summary>Stands before the names of this hero's sounds.</summary>
    public string characterName { get; set; } = "";

    public bool isMale { get; set; } = true;

    /// <summary>How far the bust sinks below its ring, in the ring's units.</summary>
    public float yLocalTranslation { get; set; } = 200f;

    /// <summary>Whether the bust is at home, and not on the stage or with somebody else.</summary>
    public bool isInOwnRing { get; set; }

    /// <summary>Whether the ring has closed over the hero, hat and all: he or she has folded.</summary>
    public bool IsOutOfPlay
    {
        get => materialHandler.mainMaterial.IsClosed;
        set => materialHandler.mainMaterial.IsClosed = value;
    }

    public AlignBustMaterialHandler materialHandler { get; } = new();

    /// <summary>The tweens of the move that somebody has the bust make.</summary>
    public MyTweenAnimationIdKeeper currentManualAnimationId { get; } = new();

    /// <summary>The mouth, where drinks are lifted to and scarves hang.</summary>
    public Vector3 Joint3JointWorldPosition => joint3Joint.Position;

    /// <summary>The middle of the ring that cuts the bust off.</summary>
    public Vector3 GetOriginPosition => Object.Position + offsetWorld * RingSize;

    public Vector3 GetRingWorldPosition => Object.Parent!.Position;

    /// <summary>How large the ring is beside one of natural size.</summary>
    internal float RingSize => ((host?.bustAnchor ?? Object.Parent)?.Scale.Y ?? 1f) / UiRoot.Scale;

    public void PlayCharacterSound(string soundName) =>
        SimpleSoundManager.Play($"{characterName}_{soundName}")?.SetRandomPitch(SoundControl.SlightVariation);

    /// <summary>Gets to know the body. The template does it, so that a bust can be told things before its seat is on the table.</summary>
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
        // Whatever has moved the hero ends with this, too.
        if (manualAnimationEnabled || !isInOwnRing) ReturnAtOnce();
        EndBlink();
        isPlayingAnimation = manualAnimationEnabled = false;
        animator.Enabled = true;
        materialHandler.ResetClippingRadius();
    }

    protected override void OnUpdate() => WatchDebugKey();

    protected override void OnLateUpdate()
    {
        // Seats move, and their rings with them; a hero who leaves the ring leaves the clip behind.
        if (isInOwnRing && !manualAnimationEnabled && !isStandingUp) materialHandler.isMaterialUpdate = true;
        materialHandler.OnLateUpdate();
        if (!isPlayingAnimation && !manualAnimationEnabled) TurnToTarget();
        Pose();
        if (isDebug) ShowLookPoints();
    }
}
