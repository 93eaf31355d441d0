/*
 * Lets developers steer a bust by hand and see where it looks. The key only leaves a flag for the
 * Idle routine, while the buttons call LookAtPos and PlayAnimation directly. The marks copy the
 * two points that LookAtPos moves.
 */
using System.Numerics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <content>What developers use to test a hero's bust.</content>
public sealed partial class AlignBust
{
    private SceneObject? lookAtObject;
    private SceneObject? eyesLookAtObject;

    /// <summary>Whether marks show the points at which the head and the eyes look.</summary>
    public bool isDebug { get; set; }

    /// <summary>Whether the developers' overlay has buttons for this bust.</summary>
    public bool showDebugButton { get; set; }

    private void WatchDebugKey()
    {
        // Idle reads this after its wait of 1 to 5 seconds, then skips the one-in-five draw; a
        // dealer's bust still plays nothing.
        if (World.Machine.Keyboard.WentDown(Key.Digit0)) makeRandomAnimation = true;
    }

    private void DrawDebugButtons()
    {
        if (!showDebugButton || !IsRunning) return;
        if (World.Gui.Button("Look up")) LookAtPos(Vector3.UnitY, 1f, FastEyes, null);
        if (World.Gui.Button("Neutral")) LookAtPos(NeutralWorldPos, 1f, FastEyes, null);
        foreach (var animation in animations)
        {
            // The face starts when the head's one-second turn ends; another LookAtPos before then
            // cancels it.
            if (World.Gui.Button($"Play {animation}")) LookAtPos(NeutralWorldPos, 1f, FastEyes, () => PlayAnimation(animation));
        }
    }

    private void ShowLookPoints()
    {
        lookAtObject ??= MakeMark("Look At Object", new(40, 90, 230));
        eyesLookAtObject ??= MakeMark("Look At Object Eyes", new(220, 40, 40));
        // With a left eye, this point settles lower than the eyes' point, by the eye's height
        // above the head joint.
        lookAtObject.Position = _lookAtWorldPos;
        eyesLookAtObject.Position = _eyesLookAtWorldPos;

        static SceneObject MakeMark(string name, Color32 color)
        {
            var mark = new SceneObject(name) { Layer = Layer.UI, LocalScale = new(0.2f) };
            mark.Add<UiTexture>(square => (square.Texture, square.Size, square.Color) = (Surface.White, Vector2.One, color));
            return mark;
        }
    }
}
