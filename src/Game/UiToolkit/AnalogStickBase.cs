namespace Faceoff.GameCore.UiToolkit;

/// <summary>A joystick that only logs how it is moved.</summary>
public sealed class AnalogStickBase : AbstractAnalogStickBase
{
    protected override void WhileTracking(AnalogStickData data) => HxDebug.LogSF("*-* Distance: {0}, Angle: {1}", data.distance, data.angle);

    protected override void OnStoppedTracking() => HxDebug.Log("*-* Stopped Traclking");
}
