using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Rearranges the row that contains this object when the object is hidden or shown, so that there is no gap.</summary>
public sealed class ClosesGaps : Component
{
    protected override void OnEnable() => Object.Parent!.Require<UiLayout>().IsPending = true;

    protected override void OnDisable()
    {
        if (Object.Parent?.Get<UiLayout>() is { } row) row.IsPending = true;
    }
}
