using System.Drawing;
using System.Text;
using Faceoff.Engine.Device;

namespace Faceoff.GameCore.Foundation;

/// <summary>
/// Shows developers which classes are behind anything on the screen. While F2 is held, a label names the object under the pointer and all its parents.
/// </summary>
internal sealed class WhatIsHere : Component
{
    private const float Distance = 20f;

    private readonly List<Component> components = [];
    private readonly StringBuilder text = new();

    /// <summary>Returns a line with the name and components of the object, then one for each of its parents. Objects without components are left out.</summary>
    public string Describe(SceneObject? shown)
    {
        text.Clear();
        for (; shown is not null; shown = shown.Parent)
        {
            components.Clear();
            shown.CollectAll(components);
            if (components.Count > 0) text.Append(shown.Name).Append(": ").AppendJoin(", ", components.Select(static part => part.GetType().Name)).Append('\n');
        }

        return text.ToString().TrimEnd();
    }

    protected override void OnGui()
    {
        if (!World.Machine.Keyboard.IsDown(Key.F2)) return;
        var (screen, pointer) = (World.Machine.Screen, World.Machine.Pointer.Position);
        var words = Describe(World.Stage.WidgetAt(pointer)?.Object);
        var size = World.Gui.Measure(words, World.Gui.Skin.TextArea);
        World.Gui.Label(
            new RectangleF(new PointF(
                Math.Clamp(pointer.X + Distance, 0f, Math.Max(0f, screen.Width - size.Width)),
                Math.Clamp(screen.Height - pointer.Y, 0f, Math.Max(0f, screen.Height - size.Height))), size),
            words,
            World.Gui.Skin.TextArea);
    }
}
