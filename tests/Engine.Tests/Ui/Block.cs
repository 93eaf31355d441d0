using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests.Ui;

/// <summary>The plainest widget: its rectangle in its colour.</summary>
internal sealed class Block : UiWidget
{
    public int TimesFilled { get; private set; }

    protected override void Fill(Geometry shape)
    {
        TimesFilled++;
        shape.Block(LocalBox, Tint);
    }
}
