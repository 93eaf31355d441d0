namespace Faceoff.GameCore.Foundation;

/// <summary>Everything about a tween but what it changes: how long, how often, on which clock, and what follows.</summary>
internal readonly record struct TweenPace(
    float Time,
    float Delay,
    MyTween.Ease Ease,
    Action? OnComplete,
    MyTween.Loop Loop,
    int NumOfLoops,
    bool UseRealTime,
    bool UseFixedTime = false);
