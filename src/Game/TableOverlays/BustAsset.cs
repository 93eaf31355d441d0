using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.TableOverlays.Busts;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>A picture that a hero wears or holds: a scarf before the mouth. The ring cuts it off like the hero.</summary>
public sealed class BustAsset : UiTexture
{
    public BustAsset() => Pace = Pace.Slow;

    /// <summary>Makes one for a hero from a picture in the units of the heroes' drawings. It hangs from that picture's pivot.</summary>
    public static BustAsset Create(string sprite, AlignBust hero) => new SceneObject(sprite, hero.Object).Add<BustAsset>(asset =>
    {
        (asset.Atlas, asset.SpriteName, asset.Depth) = (World.Current.Resources.Atlas(GameAssets.MainAtlas), sprite, 1);
        asset.MakePixelPerfect();
    });

    /// <summary>Hangs straight down, however the hero turns.</summary>
    protected override void OnLateUpdate()
    {
        var way = new Vector3(Width / 2f - Sprite!.Pivot.X, Sprite.Pivot.Y - Height / 2f, 0f) * BustFrame.Scale;
        Object.LocalScale = new(BustFrame.Scale);
        Object.Rotation = Quaternion.Identity;
        Object.LocalPosition = Vector3.Transform(way, Object.LocalRotation);
    }
}
