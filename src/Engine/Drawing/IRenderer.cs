namespace Faceoff.Engine.Drawing;

/// <summary>Turns a drawing list into pixels: on the graphics card in the game, in memory in tests.</summary>
public interface IRenderer
{
    void Render(DrawList list);
}
