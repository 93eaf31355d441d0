namespace Faceoff.GameCore.Animation;

/// <summary>Takes effects out of their pools. The path of an effect's template serves as its name.</summary>
public sealed class VFXManager : HxInstance<VFXManager>
{
    public const string COLLISION_SOFT_PARTICLES = "CollisionsFx/Mobile/Collision_Soft_Particles";
    public const string HERO_POWER = "CustomFx/HeroPowerEffect";

    /// <summary>How many effects of a kind the pool holds, as all seats may show the same one at once.</summary>
    private const int SeatsAtTable = 5;

    /// <returns>Null if there is no such effect.</returns>
    public VFXControl? Spawn(string fxType, SceneObject? parent) =>
        World.Current.Resources.Template(fxType) is { } template ? (VFXControl)Pool.Get(template, SeatsAtTable).Spawn(parent) : null;
}
