using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Animation;

/// <content>The shoulder, where the arm begins. It slides up and down the left edge of the screen, to a height from which the arm covers no seats.</content>
public sealed partial class MechanicalArm
{
    /// <summary>A seat's radius in the world, including the labels below.</summary>
    private const float SeatRadius = 0.23f;
    private const float SeatCentre = -0.06f;

    /// <summary>The cost of placing the mechanical arm's shoulder one world unit above or below the wanted height. Covering a seat costs far more.</summary>
    private const float CostOfDetour = 0.05f;
    private const float Highest = 0.9f;

    /// <summary>The mechanical arm's shoulder arrives this many times sooner than its hand.</summary>
    private const float ShoulderPace = 4f;
    private const float HeightStep = 0.05f;

    /// <summary>Whether the mechanical arm reaches in from the edge of the screen, with an upright glove.</summary>
    private bool isAtEdge;

    private Vector3 Folded => Object.Position + new Vector3(minSegmentsExtension + FoldedBeyondLimit, 0f, 0f);

    /// <summary>Puts the folded mechanical arm beyond the edge of the screen, at the right height for the target.</summary>
    public void WaitFor(Vector3 target)
    {
        isAtEdge = true;
        ManualRelocateWholeRig(Object.Position with { Y = ClearHeightFor(target, wanted: target.Y) });
    }

    /// <summary>Pulls the mechanical arm back off the screen.</summary>
    public IEnumerator GoHome(float time, MyTween.Ease ease = MyTween.Ease.InOutSine) => GoToTarget(Folded, time, ease: ease);

    /// <summary>Returns a height for the mechanical arm's shoulder, near the wanted height, at which the arm covers as few seats as possible.</summary>
    private float ClearHeightFor(Vector3 target, float wanted)
    {
        // An enlarged arm needn't avoid the seats: it serves a hero who stands in front of them.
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

    /// <summary>Returns the distance on the screen from a place to the line between two points.</summary>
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
