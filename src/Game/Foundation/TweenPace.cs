namespace Faceoff.GameCore.Foundation;

/// <summary>All settings of a tween except what it changes, such as its duration, its easing, and the callback at its end.</summary>
internal readonly record struct TweenPace(
    float Time,
    float Delay,
    MyTween.Ease Ease,
    Action? OnComplete,
    MyTween.Loop Loop,
    int NumOfLoops,
    bool UseRealTime,
    bool UseFixedTime = false);
