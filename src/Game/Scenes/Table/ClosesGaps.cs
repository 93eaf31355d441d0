using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Has the row that an object stands in close up when the object goes, and make room when it comes.</summary>
public sealed class ClosesGaps : Component
{
    protected override void OnEnable() => Object.Parent!.Require<UiLayout>().IsPending = true;

    protected override void OnDisable()
    {
        if (Object.Parent?.Get<UiLayout>() is { } row) row.IsPending = true;
    }
}
