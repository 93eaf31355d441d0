using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Animation;

/// <content>Where the arm begins. Its shoulder slides along the left edge of the screen, so that the arm lies across nobody whom it isn't for.</content>
public sealed partial class MechanicalArm
{
    /// <summary>What a seat takes up: its ring and the plates below.</summary>
    private const float SeatRadius = 0.23f;
    private const float SeatCentre = -0.06f;

    /// <summary>Where several heights will do, the arm keeps to the nearest.</summary>
    private const float CostOfDetour = 0.05f;
    private const float Highest = 0.9f;

    /// <summary>The shoulder is where it has to be long before the hand is.</summary>
    private const float ShoulderPace = 4f;
    private const float HeightStep = 0.05f;

    /// <summary>The arm reaches in from the edge, and keeps the glove upright, whatever way it points.</summary>
    private bool isAtEdge;

    private Vector3 Folded => Object.Position + new Vector3(minSegmentsExtension + FoldedBeyondLimit, 0f, 0f);

    /// <summary>Has the arm wait beyond the edge where it will reach in for a place.</summary>
    public void WaitFor(Vector3 target)
    {
        isAtEdge = true;
        ManualRelocateWholeRig(Object.Position with { Y = ClearHeightFor(target, wanted: target.Y) });
    }

    /// <summary>Folds the arm again, out of sight.</summary>
    public IEnumerator GoHome(float time, MyTween.Ease ease = MyTween.Ease.InOutSine) => GoToTarget(Folded, time, ease: ease);

    /// <summary>The height at which an arm that reaches for a place has to begin: the wanted one, if nobody is in the way.</summary>
    private float ClearHeightFor(Vector3 target, float wanted)
    {
        // A large arm serves a hero on the stage, before everybody else.
        if (Object.LocalScale.X > 1f) return target.Y;
        var seats = GameController.Instance.avatars.Where(static seat => seat.Object.IsActiveInHierarchy).ToArray();
        var (best, least) = (wanted, Cost(wanted));
        for (var height = -Highest; height <= Highest; height += HeightStep)
        {
            if (Cost(height) is var cost && cost < least) (best, least) = (height, cost);
        }

        return best;

        float Cost(float height)
        {
            var from = Object.Position with { Y = height };
            var clearance = SeatRadius + (Segment.HalfHeight(Extension(target - from)) * Object.Scale.X);
            return (CostOfDetour * MathF.Abs(height - wanted)) +
                seats.Sum(seat => MathF.Max(0f, clearance - Distance(seat.HeroHome + new Vector3(0f, SeatCentre, 0f), from, target)));
        }
    }

    /// <summary>How far a place is from a straight way, as seen on the screen.</summary>
    private static float Distance(Vector3 place, Vector3 from, Vector3 to)
    {
        var (way, off) = (new Vector2(to.X - from.X, to.Y - from.Y), new Vector2(place.X - from.X, place.Y - from.Y));
        return (off - (way * Math.Clamp(Vector2.Dot(off, way) / way.LengthSquared(), 0f, 1f))).Length();
    }

    private void PlaceShoulder(Vector3 place)
    {
        Object.Position = place;
        armMimic.SetPivotPoint(place);
    }
}
