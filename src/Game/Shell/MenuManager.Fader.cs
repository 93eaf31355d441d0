using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <content>The darkness between two menus.</content>
public sealed partial class MenuManager
{
    private int fades;

    /// <summary>Covers all menus. Its object is active only while it fades, and then keeps the pointer off them.</summary>
    public UiSprite mainSceneFader { get; set; } = null!;

    /// <summary>Goes dark and light again.</summary>
    /// <param name="time">How long both take together.</param>
    /// <param name="onHalfWay">Runs while nothing is seen.</param>
    /// <param name="onComplete">Runs when all is light.</param>
    public void MainSceneFader(float time, Action? onHalfWay, Action? onComplete)
    {
        fades++;
        mainSceneFader.Object.IsActive = true;
        MainSceneFader(new(0f, 1f), time / 2f, () =>
        {
            onHalfWay?.Invoke();
            MainSceneFader(new(1f, 0f), time / 2f, () =>
            {
                if (--fades == 0) mainSceneFader.Object.IsActive = false;
                onComplete?.Invoke();
            });
        });
    }

    /// <summary>Fades from one opacity to another.</summary>
    public void MainSceneFader(Vector2 direction, float time, Action? onComplete) =>
        MyTween.ValueTo(this, direction.X, direction.Y, time, now => mainSceneFader.Alpha = now, onComplete: onComplete);
}
