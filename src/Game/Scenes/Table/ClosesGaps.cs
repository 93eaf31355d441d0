using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Rearranges a row when this object in it is hidden or shown, so that the row has no gap.</summary>
public sealed class ClosesGaps : Component
{
    protected override void OnEnable() => Object.Parent!.Require<UiLayout>().IsPending = true;

    protected override void OnDisable()
    {
        if (Object.Parent?.Get<UiLayout>() is { } row) row.IsPending = true;
    }
}
