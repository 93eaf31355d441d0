using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A hero's medallion. Here: the colour behind each hero, which the seats at the table use as well.</summary>
public partial class HeroSelector
{
    /// <summary>By hero; the last is for none.</summary>
    public static readonly Color32[] heroRingColors =
    [
        new(167, 91, 95), new(159, 113, 77), new(122, 113, 93), new(90, 109, 167), new(182, 108, 74), new(167, 90, 120), new(167, 98, 90),
        new(167, 86, 119), new(182, 153, 70), new(139, 104, 111), new(98, 148, 146), new(117, 98, 154), new(180, 94, 85), new(148, 77, 88),
        new(206, 39, 80), new(104, 148, 95), new(118, 150, 72),
    ];
}
