namespace Faceoff.GameCore.Cards;

/// <summary>The potion that the Doctor drinks for his ability.</summary>
public sealed class DoctorPotion : PropPrefab
{
    public override PropList propType => PropList.DoctorPotion;

    protected override void Draw(SceneObject root) => DrawDrink(root, "doctor-potion", "doctor-potion-brew");
}
