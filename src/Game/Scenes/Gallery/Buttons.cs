/*
 * Lays out a grid with a row for each button face and a column for each state. The states are
 * forced by calling the buttons' own pointer handlers, so no real pointer is needed.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: all kinds of buttons, normal, under the pointer, pressed and disabled.</summary>
public sealed class Buttons : Exhibit
{
    protected override void Build(UiRoot root)
    {
        var board = Parts.Sprite(root.Object, "panel-board", Vector2.Zero, new(1100f, 560f)).Object;
        ButtonFace[] kinds = [ButtonFace.No, ButtonFace.Yes, ButtonFace.Main, ButtonFace.Plain];
        for (var i = 0; i < kinds.Length; i++)
        {
            // The four rows lie at 190, 65, -60 and -185.
            var y = 190f - i * 125f;
            Make(kinds[i], "REST", -390f, y);
            Make(kinds[i], "OVER", -130f, y).OnHover(true);
            var pressed = Make(kinds[i], "PRESSED", 130f, y);
            // A press happens with the pointer over the button, so both states are set, hover
            // first.
            pressed.OnHover(true);
            pressed.OnPress(true);
            Make(kinds[i], "DISABLED", 390f, y).Enabled = false;
        }

        UiButton Make(ButtonFace kind, string text, float x, float y)
        {
            // No click action is passed, so these buttons only show their look.
            var button = Parts.Button(board, kind, text, new(x, y), new(230f, 90f)).Button;
            button.Object.LocalPosition += new Vector3(0f, 0f, -1f);
            return button;
        }
    }
}
