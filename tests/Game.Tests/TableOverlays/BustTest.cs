/*
 * Gives derived tests the game's assets, a UI root, heroes seated in rings, and time measured in
 * seconds.
 */
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Tests.TableOverlays;

/// <summary>A table with busts in their rings.</summary>
public abstract class BustTest : GameRun
{
    protected BustTest()
    {
        GameAssets.AddTo(World.Resources);
        Root = UiRoot.Create();
    }

    protected UiRoot Root { get; }

    protected AlignBust Seat(Hero hero, Vector2 place = default)
    {
        var ring = new SceneObject("Ring", Root.Object) { LocalPosition = new(place, 0f) };
        var bust = BustFactory.Create((byte)hero, ring);
        bust.Object.LocalPosition = AlignBust.localRingPosition;
        return bust;
    }

    /// <summary>
    /// Counts 60 frames to the second, and rounds because a cast alone could lose a frame.
    /// </summary>
    protected void PlayFor(double seconds) => Play((int)Math.Round(seconds * 60));
}
