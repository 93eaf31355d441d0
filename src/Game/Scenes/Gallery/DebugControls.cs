/*
 * Shows a wooden panel and a Page component that draws debug controls. OnGui describes the
 * controls anew on each call and stores what they return in Page's fields, so the state lives
 * there and not in the controls. Each BeginRow and BeginScroll needs its matching end call.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the controls of debug pages.</summary>
public sealed class DebugControls : Exhibit
{
    protected override void Build(UiRoot root)
    {
        Parts.Sprite(root.Object, "panel-wood", new(300f, 0f), new(500f, 500f));
        root.Object.Add<Page>();
    }

    private sealed class Page : Component
    {
        private bool isOn = true;
        private int presses;
        private string name = "Rosa";
        private string password = "sundown";
        /// <summary>
        /// Starts 30 units down, so that the list appears already scrolled.
        /// </summary>
        private Vector2 scrolled = new(0f, 30f);

        protected override void OnGui()
        {
            var gui = World.Gui;
            // The text is built before the press is counted, so a new number shows at the next
            // call.
            if (gui.Button($"Pressed {presses} times")) presses++;
            isOn = gui.Toggle(isOn, "Toggle HUD");
            gui.BeginRow();
            gui.Label("Username");
            name = gui.TextField(name);
            gui.EndRow();
            gui.BeginRow();
            gui.Label("Password");
            password = gui.PasswordField(password);
            gui.EndRow();
            gui.Space(20f);
            scrolled = gui.BeginScroll(scrolled, 420f, 220f);
            // The results are ignored: these buttons only make the content taller than the view.
            for (var i = 0; i < 12; i++) gui.Button($"Page {i + 1}", width: 380f);
            gui.EndScroll();
            gui.Box(new(700f, 120f, 400f, 100f));
            gui.Label(new(710f, 130f, 380f, 80f), "A text in a box that is too long for one line and goes on in the next", gui.Skin.TextArea);
        }
    }
}
