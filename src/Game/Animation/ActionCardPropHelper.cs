using System.Numerics;

namespace Faceoff.GameCore.Animation;

/// <summary>A thing that an animation takes out. Disposing of it puts it away, as it was.</summary>
public partial class ActionCardPropHelper : PoolObject, IDisposable
{
    private Vector3 originalPos;
    private Quaternion originalRot;
    private Vector3 originalScale;

    public PropList propType { get; set; }

    /// <summary>Makes the prop as new again.</summary>
    public virtual void Reset() => (Object.Position, Object.Rotation, Object.LocalScale) = (originalPos, originalRot, originalScale);

    public override void Despawn()
    {
        Reset();
        base.Despawn();
    }

    public void Dispose()
    {
        if (isSpawned) Despawn();
        GC.SuppressFinalize(this);
    }

    protected override void OnCreate() => (originalPos, originalRot, originalScale) = (Object.Position, Object.Rotation, Object.LocalScale);
}
