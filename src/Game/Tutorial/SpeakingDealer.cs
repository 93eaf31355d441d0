using System.Numerics;

namespace Faceoff.GameCore.Tutorial;

/// <summary>The dealer's portrait beside his text. His mouth moves while he speaks.</summary>
public sealed class SpeakingDealer : Component
{
    private const float SyllableTime = 0.12f;

    /// <summary>A clipping radius so large that only the portrait's panel clips the dealer.</summary>
    private const float Uncut = 400f;

    /// <summary>Where the dealer looks: from the portrait to the text, in world coordinates.</summary>
    private static readonly Vector3 TowardsText = new(0.25f, 0.05f, 0f);

    private AlignBust bust = null!;
    private float untilNextSyllable;

    public bool IsSpeaking
    {
        get;
        set
        {
            field = value;
            if (!value) bust?.OpenMouth(0f);
        }
    }

    protected override void OnCreate()
    {
        bust = BustFactory.Create((byte)Hero.UNKNOWN, Object);
        bust.Object.LocalPosition = default;
        bust.materialHandler.forcePerFrameMaterialUpdate = true;
    }

    protected override void OnEnable()
    {
        bust.materialHandler.ClippingRadius = Uncut;
        bust.LookAtPos(bust.NeutralWorldPos + TowardsText, 0f, AlignBust.FastEyes, null);
    }

    protected override void OnUpdate()
    {
        if (!IsSpeaking || (untilNextSyllable -= Clock.Delta) > 0f) return;
        untilNextSyllable = SyllableTime;
        bust.OpenMouth(World.Random.NextSingle());
    }
}
