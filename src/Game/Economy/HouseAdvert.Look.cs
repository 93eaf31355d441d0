using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

internal sealed class HouseAdvertLook : Look<HouseAdvert>
{
    /// <summary>The panel's depth: above the dark layer that comes with every advert.</summary>
    private const int Depth = 1950;

    private static readonly Vector2 Size = new(720f, 480f);

    protected override SceneObject Home => Interface.Instance.DialogHome;

    protected override SceneObject Open(SceneObject root)
    {
        root.Add<UiPanel>(static panel => panel.Depth = Depth);
        return root;
    }

    protected override void Fill(HouseAdvert advert, SceneObject ground)
    {
        DialogParts.Frame(ground, Size, "advert.title");
        Parts.Sprite(ground, "shop-stage", new(-172f, -12f)).Object.LocalScale = new(1.3f);
        Parts.Label(ground, "advert.text", new(156f, 84f), new(320f, 160f), 25f).LineSpacing = WatchAdPanelLook.LineSpacing;
        advert.countLabel = Parts.Title(ground, "", new(156f, -70f), new(220f, 150f), 130f);
        DialogParts.CloseButton(ground, Size, advert.OnSkipButtonMsg);
    }

    /// <summary>Called when the advert is built. Leaves the advert hidden until it plays.</summary>
    protected override void Close(HouseAdvert advert) { }
}
