using System.Numerics;

namespace Faceoff.GameCore.Animation;

/// <summary>A prop for animations. Disposing of it returns it to its pool.</summary>
public partial class ActionCardPropHelper : PoolObject, IDisposable
{
    private Vector3 originalPos;
    private Quaternion originalRot;
    private Vector3 originalScale;

    public PropList propType { get; set; }

    /// <summary>Returns the prop to the state in which it was made.</summary>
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
