using System.Numerics;
using Faceoff.Engine.Device;

namespace Faceoff.Engine.Tests.Ui;

/// <summary>Simulates the mouse or a finger. Positions are in interface units from the middle of the screen.</summary>
public sealed class Finger(World world)
{
    private Pointer Pointer => world.Machine.Pointer;

    public Finger MoveTo(float x, float y)
    {
        Pointer.MoveTo(new Vector2(world.Machine.Screen.Width, world.Machine.Screen.Height) / 2f + new Vector2(x, y));
        return Wait();
    }

    public Finger Press()
    {
        Pointer.Press();
        return Wait();
    }

    public Finger Release()
    {
        Pointer.Release();
        return Wait();
    }

    public Finger Click(float x, float y) => MoveTo(x, y).Press().Release();

    public Finger Drag(float fromX, float fromY, float toX, float toY) => MoveTo(fromX, fromY).Press().MoveTo(toX, toY).Release();

    public Finger Wait(int frames = 1)
    {
        for (var i = 0; i < frames; i++) world.Step(1 / 60.0);
        return this;
    }
}
