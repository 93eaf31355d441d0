using System.Numerics;

namespace Faceoff.Engine.Tests;

public class PoseTests
{
    [Fact]
    public void Angles_read_back_as_written_within_one_turn()
    {
        _ = new World();
        var thing = new SceneObject("thing") { LocalAngles = new(356f, -10f, 725f) };
        Assert.Equal(new Vector3(356f, 350f, 5f), thing.LocalAngles);
        thing.LocalAngles += new Vector3(0f, 0f, 62f);
        Assert.Equal(new Vector3(356f, 350f, 67f), thing.LocalAngles);
    }

    [Theory]
    [InlineData(0f, 0f, 90f)]
    [InlineData(20f, 140f, 300f)]
    [InlineData(90f, 30f, 0f)]
    [InlineData(270f, 200f, 0f)]
    public void Angles_survive_the_way_through_a_rotation(float x, float y, float z)
    {
        var back = Angles.FromRotation(Angles.ToRotation(new(x, y, z)));
        Assert.True(Vector3.Distance(back, new(x, y, z)) < 0.1f, $"{back}");
    }

    [Fact]
    public void A_new_parent_leaves_the_picture_as_it_was()
    {
        _ = new World();
        var parent = new SceneObject("parent") { LocalPosition = new(3f, 0f, 0f), LocalAngles = new(0f, 0f, 90f), LocalScale = new(2f) };
        var child = new SceneObject("child") { LocalPosition = new(1f, 2f, 0f) };
        var corner = child.ToWorldPoint(Vector3.One);
        child.SetParent(parent);
        AssertClose(corner, child.ToWorldPoint(Vector3.One));
        AssertClose(new(1f, 1f, 0f), child.LocalPosition);

        child.SetParent(null, keepWorldPose: false);
        AssertClose(new(1f, 1f, 0f), child.Position);
        child.SetParent(parent, keepWorldPose: false);
        AssertClose(new(1f, 2f, 0f), child.Position);
        parent.LocalPosition = Vector3.Zero;
        AssertClose(new(-2f, 2f, 0f), child.Position);
    }

    private static void AssertClose(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"expected {expected}, got {actual}");
}
