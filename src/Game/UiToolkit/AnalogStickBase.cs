namespace Faceoff.GameCore.UiToolkit;

/// <summary>A stick that only writes down what it measures.</summary>
public sealed class AnalogStickBase : AbstractAnalogStickBase
{
    protected override void WhileTracking(AnalogStickData data) => HxDebug.LogSF("*-* Distance: {0}, Angle: {1}", data.distance, data.angle);

    protected override void OnStoppedTracking() => HxDebug.Log("*-* Stopped Traclking");
}
