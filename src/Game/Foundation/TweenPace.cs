namespace Faceoff.GameCore.Foundation;

/// <summary>The settings of a tween, such as its duration and its easing, but not the animated value.</summary>
internal readonly record struct TweenPace(
    float Time,
    float Delay,
    MyTween.Ease Ease,
    Action? OnComplete,
    MyTween.Loop Loop,
    int NumOfLoops,
    bool UseRealTime,
    bool UseFixedTime = false);
