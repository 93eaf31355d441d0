/*
 * Components for pointer tests that turn each handler call into a note of the form "name.event",
 * in the order of the calls. Listeners that are given the same list also keep the order between
 * objects.
 */
using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.Engine.Tests.Ui;

/// <summary>Writes down what an object hears of the pointer.</summary>
internal class Listener : Component, IClickHandler, IPressHandler, IHoverHandler
{
    public List<string> Heard { get; set; } = [];

    public void OnClick() => Note("click");

    public void OnPress(bool pressed) => Note(pressed ? "press" : "release");

    public void OnHover(bool over) => Note(over ? "over" : "off");

    protected void Note(string what) => Heard.Add($"{Object.Name}.{what}");
}

/// <summary>A listener that also writes down drags and drops.</summary>
internal sealed class DragListener : Listener, IDragStartHandler, IDragHandler, IDragEndHandler, IDropHandler
{
    public void OnDragStart() => Note("start");

    /// <summary>
    /// Only the horizontal way is noted, rounded to a whole number.
    /// </summary>
    public void OnDrag(Vector2 delta) => Note($"drag {delta.X:0}");

    public void OnDragEnd() => Note("end");

    public void OnDrop(SceneObject? surface) => Note($"drop on {surface?.Name ?? "nothing"}");
}
