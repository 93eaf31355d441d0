namespace Faceoff.GameCore.Shell;

/// <summary>A wooden board that hangs on straps. It swings when its content changes.</summary>
public sealed class HangingBoard : Component
{
    private const float SwingSeconds = 0.8f;
    private const float Degrees = 4.5f;

    private Routine? swinging;

    public void Swing()
    {
        if (!Object.IsActiveInHierarchy) return;
        swinging?.Stop();
        swinging = StartRoutine(Motion.ValueTo(0f, 1f, SwingSeconds, Lean));
    }

    /// <param name="part">How much of the wooden board's swing is over, from 0 to 1.</param>
    private void Lean(float part) =>
        Object.LocalAngles = new(0f, 0f, Degrees * MathF.Sin(3f * MathF.PI * part) * (1f - part) * (1f - part));
}
