namespace Faceoff.GameCore.Animation;

/// <summary>Hands out the pooled effects by the names of their templates.</summary>
public sealed partial class VFXManager : HxInstance<VFXManager>
{
    public const string COLLISION_SOFT_PARTICLES = "Collision_Soft_Particles";

    internal const string MOBILE_PATH = "CollisionsFx/Mobile/";

    /// <returns>None when there is no such effect.</returns>
    public VFXControl? Spawn(string fxType, SceneObject? parent) =>
        World.Current.Resources.Template(MOBILE_PATH + fxType) is { } template ? (VFXControl)Pool.Get(template).Spawn(parent) : null;
}
