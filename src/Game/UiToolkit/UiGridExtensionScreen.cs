using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>A grid on a panel of its own, which shows and hides as a whole and is never scrolled.</summary>
public sealed class UiGridExtensionScreen : UiGridExtension
{
    public UIElementTransition screenView { get; set; } = null!;

    public override void Init()
    {
        base.Init();
        viewPanel = Object.Require<UiPanel>();
    }

    public void Show(Action? onComplete) => screenView.Show(onComplete);

    public void Hide(Action? onComplete) => screenView.Hide(onComplete);
}
