namespace Faceoff.GameCore.Cards;

/// <summary>What the doctor prescribes, above all to himself.</summary>
public sealed class DoctorPotion : PropPrefab
{
    public override PropList propType => PropList.DoctorPotion;

    protected override void Draw(SceneObject root) => DrawDrink(root, "doctor-potion", "doctor-potion-brew");
}
