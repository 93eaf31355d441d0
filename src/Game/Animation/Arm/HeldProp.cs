using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Animation;

/// <summary>Keeps a prop in the hand of the mechanical arm, behind the fingers. Dispose releases the prop.</summary>
public sealed class HeldProp : IDisposable
{
    private readonly SceneObject prop;
    private readonly SceneObject? home;
    private readonly UiPanel? panel;

    private readonly int depth;

    public HeldProp(SceneObject held, SceneObject hand)
    {
        (prop, home, panel) = (held, held.Parent, held.Get<UiPanel>());
        depth = panel?.Depth ?? 0;
        prop.SetParent(hand);
        if (panel is not null) panel.Depth = TableParts.Held;
    }

    public void Dispose()
    {
        if (!prop.IsAlive) return;
        prop.SetParent(home);
        if (panel is not null) panel.Depth = depth;
    }
}
