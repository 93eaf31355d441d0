/*
 * Checks the helpers for angles, aiming, grids, rings and areas against results worked out by
 * hand. Each test calls the static methods directly and shares no state, and results that come
 * from trigonometry are compared with a small tolerance.
 */
using System.Numerics;
using static Faceoff.GameCore.Foundation.MathUtils;

namespace Faceoff.GameCore.Tests.Foundation;

public class MathUtilsTests
{
    [Fact]
    public void Angles()
    {
        (float X, float Y, float Angle)[] directions = [(0, 0, 0), (0, 1, 90), (-1, 0, 180), (0, -1, 270), (1, -1, 315), (3e-8f, 1, 90)];
        // Degrees run from 0 at the right counterclockwise up to 360. The zero vector gives 0.
        Assert.All(directions, at => Assert.Equal(at.Angle, CalculateAngleFromGivenCoordinates(at.X, at.Y), 1e-4f));

        (float Angle, float Stable)[] turns = [(359.5f, -0.5f), (360, 0), (-10, 350), (-400, -40), (359, 359)];
        // At most one turn is added to a negative angle, so -400 ends at -40. Angles above 359
        // lose a turn, so 359.5 becomes -0.5.
        Assert.All(turns, turn => Assert.Equal(turn.Stable, StabiliseAngle(turn.Angle)));

        (float Angle, float Min, float Max, float Clamped)[] clamps =
            [(200, -30, 30, 330), (100, -30, 30, 30), (20, -30, 30, 20), (340, -30, 30, 340), (200, 330, 390, 330), (50, 60, 90, 60)];
        // An angle outside goes to the nearer limit: from 200 it is 130 degrees to 330 (that is
        // -30) but 170 to 30, so 330 wins.
        Assert.All(clamps, at => Assert.Equal(at.Clamped, EstimatedClampStabilisedAngle(at.Angle, at.Min, at.Max)));

        // The length is added or subtracted once, so 12 becomes 7 and not 2.
        Assert.Equal([4, 0, 7, 2], new[] { -1, 5, 12, 2 }.Select(static index => StabiliseIndex(index, 5)));
    }

    [Fact]
    public void Aiming_turns_the_axis_to_the_target()
    {
        Assert.Equal(45f, AimAtTarget2D(new(1, 1), new(3, 3)), 1e-4f);
        var ahead = AimAtTarget(Vector3.Zero, new(0, 0, 5));
        Assert.Equal(Vector3.Zero, Vector3.Round(ahead));
        var aside = AimAtTarget(Vector3.Zero, new(5, 0, -0.1f));
        Assert.Equal(new(0, 90, 0), Vector3.Round(aside));
    }

    [Fact]
    public void A_grid_fills_its_area_and_shrinks_when_the_other_side_is_short()
    {
        var data = new DynamicDistribution2DData(
            columns: 3, rows: 2, defaultScale: 1f, boundSize: new(10, 20), areaSize: new(100, 200), leftPercentage: 0.1f, rightPercentage: 0.1f,
            topPercentage: 0f, bottomPercentage: 0f, minimumSpacing: 5f, excludeSides: false);
        var wide = DynamicDistribution2D(PreferdAxis.Xaxis, data);
        Assert.Equal(new(80, 200), wide.paddedAreaSize);
        // The padding leaves 80 of the width. Three columns have four gaps of at least 5, so 60
        // remain for 30 units of width: scale 2.
        Assert.Equal(2f, wide.dynaScale, 1e-5f);
        Assert.Equal(new(5, 40), wide.singleElementSpacing);

        var flat = DynamicDistribution2D(PreferdAxis.Xaxis, data with { areaSize = new(100, 40) });
        // At scale 2 two rows would need 80 of the 40 in height, so the scale drops to 1. No
        // vertical gap is left, and the width has (80 - 30) / 4 = 12.5.
        Assert.Equal(1f, flat.dynaScale, 1e-5f);
        Assert.Equal(new(12.5f, 0), flat.singleElementSpacing);
        Assert.Equal(1.5f, DynamicDistribution2D(PreferdAxis.Yaxis, data, limitMaxScale: true, maxScale: 1.5f).dynaScale);
    }

    [Fact]
    public void Rings_edges_and_bodies()
    {
        Vector3[] ring = [Vector3.UnitX, Vector3.UnitY, -Vector3.UnitX, -Vector3.UnitY];
        Assert.All(RadialDistribution2D(4, 1f).Zip(ring), static pair => Assert.True(Vector3.Distance(pair.First, pair.Second) < 1e-5f));

        var area = GetArea2D(new(10, 10), new(4, 2));
        // The area spans 8 to 12 across and 9 to 11 upwards, and its edges belong to it.
        Assert.True(IsInArea2D(new(8, 11), new(area.X, area.Y), new(area.Z, area.W)));
        Assert.False(IsInArea2D(new(8, 11.1f), new(area.X, area.Y), new(area.Z, area.W)));
        // The result is one over the square root, so 4 gives 0.5. Zero gives 0 instead of
        // infinity.
        Assert.Equal([1f, 0.5f, 2f, 0f], new[] { 1f, 4f, 0.25f, 0f }.Select(static scale => VolumePreservation(scale)));
    }
}
