/*
 * Builds the scene objects of one seat and stores them in the slot's fields, which SetAsJoined and
 * SetDetails use without a null check, so Fill must run before either.
 */
using System.Numerics;
using Faceoff.Engine.Text;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Shell;

internal sealed class WaitingForPlayerSlotLook : Look<WaitingForPlayerSlot>
{
    public static readonly Vector2 Size = new(176f, 88f);

    protected override void Fill(WaitingForPlayerSlot slot, SceneObject ground)
    {
        slot.panel = TableParts.Panel(ground, "", BlockingThrobbler.Depth + 1);
        var board = Parts.Sprite(slot.panel.Object, "panel-board", default, Size).Object;
        // Parent of both labels, so SetAsJoined hides them with one switch while the panel stays
        // visible at half alpha.
        slot.details = Parts.At(board, "");
        slot.nick = Parts.Label(slot.details, "", new(0f, 16f), new(Size.X - 52f, 30f), 23f);
        (slot.nick.Color, slot.nick.IsPlain, slot.nick.MaxLines, slot.nick.Fit) = (Parts.Cream, true, 1, TextFit.Shrink);
        slot.chips = Parts.Figures(slot.details, new(0f, -15f), new(Size.X - 28f, 28f), 24f);
        slot.chips.Color = Parts.Brass;
        slot.checkMark = Parts.Sprite(board, "goal-done", new((Size.X / 2f) - 8f, (Size.Y / 2f) - 2f), new(42f, 28f), 12).Object;
    }
}
