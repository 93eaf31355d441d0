using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <content>The darkness between two menus at the bar: it lies behind the hero, so that the eye has somebody to follow.</content>
public sealed partial class MenuManager
{
    /// <summary>For how long it is dark or darkened.</summary>
    private const float SwitchTime = 1f;

    private int fades;

    /// <summary>Covers the wall and all that stands at it. Its object is active only while it fades, and then keeps the pointer off all menus.</summary>
    public UiSprite mainSceneFader { get; set; } = null!;

    /// <summary>Goes dark and light again.</summary>
    /// <param name="onHalfWay">Runs while nothing is seen behind the hero.</param>
    public void MainSceneFader(Action onHalfWay)
    {
        fades++;
        mainSceneFader.Object.IsActive = true;
        MainSceneFader(new(0f, 1f), SwitchTime / 2f, () =>
        {
            onHalfWay();
            MainSceneFader(new(1f, 0f), SwitchTime / 2f, () =>
            {
                if (--fades == 0) mainSceneFader.Object.IsActive = false;
            });
        });
    }

    /// <summary>Fades from one opacity to another.</summary>
    public void MainSceneFader(Vector2 direction, float time, Action? onComplete) =>
        MyTween.ValueTo(this, direction.X, direction.Y, time, now => mainSceneFader.Alpha = now, onComplete: onComplete);
}
