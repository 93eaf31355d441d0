using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: heroes as large as in the menu and at the table. The dealer looks at one of them.</summary>
public sealed class HeroSizes : HeroExhibit
{
    public override float BestMoment => 1.5f;

    protected override void Show(UiRoot root)
    {
        var menu = new SceneObject("Menu", root.Object) { LocalPosition = new(-420f, -240f, 0f), LocalScale = new(2.8f) };
        var large = BustFactory.Create((byte)Hero.Sheriff, menu);
        large.materialHandler.ClippingRadius = 200f;
        large.IsRandomIdleAnimation = true;

        var seen = AddSeat(root, (byte)Hero.Cowgirl, new(500f, -200f), "own seat", 1f);
        for (var i = 0; i < 4; i++) AddSeat(root, (byte)(9 + i), new(i * 170f - 30f, 60f), "", 0.77f);
        var dealer = AddSeat(root, (byte)Hero.MAX, new(150f, -200f), "dealer", 0.77f);
        MyTween.WaitForAFrame(dealer, () => dealer.LookAtPos(seen.Object.Position, 1f, AlignBust.FastEyes, null));
    }
}
