using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>The long shadow of the mechanical arm, from its shoulder to its hand.</summary>
public sealed class MechanicalArmShadowCasterManager : ShadowCaster
{
    private static readonly Vector2 Slip = new(10f, -26f);

    private Vector3 pivotPoint;

    public MechanicalArmShadowCasterManager() => (shadowSpr, size) = ("arm-shadow", new(200f, 70f));

    /// <summary>Sets the position of the mechanical arm's shoulder.</summary>
    public void SetPivotPoint(Vector3 pivotPoint) => this.pivotPoint = pivotPoint;

    public void DriveShadow(float rotation, Vector3 handPosition)
    {
        var length = Vector3.Distance(pivotPoint, handPosition) / UiRoot.Scale;
        Shadow.Size = new(length, size.Y * Object.Scale.Y / UiRoot.Scale);
        Shadow.Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, rotation);
        Shadow.Object.Position = ((pivotPoint + handPosition) / 2f) + (new Vector3(Slip, 0f) * UiRoot.Scale);
    }

    protected override void Follow(Vector3 place)
    {
    }
}
