namespace Faceoff.GameCore.Foundation;

/// <summary>Logs how long its scene object has existed.</summary>
public sealed class LogTimeWhenDestroyed : Component
{
    private double startTime;

    protected override void OnCreate() => startTime = Clock.Time;

    protected override void OnDestroy() => HxDebug.Log(string.Create(GameCulture.Numbers, $"{Object.Name} lived for {(float)(Clock.Time - startTime)}"));
}
