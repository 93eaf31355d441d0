using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <content>The fade to black between two menus that show the saloon's bar. It lies behind the hero, who stays visible.</content>
public sealed partial class MenuManager
{
    /// <summary>Seconds for the whole fade, to black and back.</summary>
    private const float SwitchTime = 1f;

    private int fades;

    /// <summary>Covers everything behind the hero. It is active only during a fade, and then blocks the pointer.</summary>
    public UiSprite mainSceneFader { get; set; } = null!;

    /// <summary>Fades to black and back again.</summary>
    /// <param name="onHalfWay">Called while the screen behind the hero is black.</param>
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

    /// <summary>Fades the black cover from one opacity to another.</summary>
    public void MainSceneFader(Vector2 direction, float time, Action? onComplete) =>
        MyTween.ValueTo(this, direction.X, direction.Y, time, now => mainSceneFader.Alpha = now, onComplete: onComplete);
}
