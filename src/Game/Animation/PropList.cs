/*
 * Member names are part of prefab paths: PropPrefab.PathOf turns Gun into "Props/Gun", so renaming
 * a member also changes the path of its prop.
 */
namespace Faceoff.GameCore.Animation;

/// <summary>The props that action cards bring to the table.</summary>
public enum PropList
{
    Arrow = 0,
    BeanStew = 1,
    BearTrap = 2,
    BeerPint = 3,
    Bullet = 4,
    ChipBag = 5,
    CoffeMug = 6,
    DoctorPotion = 7,
    DreamCatcher = 8,
    ExplosiveBarrel = 9,
    FortuneTeller = 10,
    GatlingGun = 11,
    GrannyScarf = 12,
    Gun = 13,
    Mask = 14,
    Package = 15,
    SheriffStar = 16,
    SladgeHammer = 17,
    ShadyCharacter = 18,
    Tomahawk = 19,
}
