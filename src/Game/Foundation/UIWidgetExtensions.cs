using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Foundation;

public static class UIWidgetExtensions
{
    /// <summary>Fades a widget evenly to another opacity.</summary>
    /// <returns>The tween's id, or -1 when the widget is inactive.</returns>
    public static int FadeTo(
        this UiWidget widget, float newAlpha, float time = 1f, float delay = 0f, Action? onComplete = null,
        MyTween.Loop loopType = MyTween.Loop.none, int numOfLoops = 0, bool useRealTime = false) =>
        MyTween.ValueTo(
            widget, widget.Alpha, newAlpha, time, alpha => widget.Alpha = alpha, delay, MyTween.Ease.Linear, onComplete, loopType, numOfLoops,
            useRealTime);
}
