using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.TableOverlays.Busts;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>The picture of something that a hero wears or holds, such as a scarf. The ring around the hero clips the picture, too.</summary>
public sealed class BustAsset : UiTexture
{
    public BustAsset() => Pace = Pace.Slow;

    /// <summary>Creates the picture of something that this hero wears or holds, at the scale of the heroes' drawings.</summary>
    public static BustAsset Create(string sprite, AlignBust hero) => new SceneObject(sprite, hero.Object).Add<BustAsset>(asset =>
    {
        (asset.Atlas, asset.SpriteName, asset.Depth) = (World.Current.Resources.Atlas(GameAssets.MainAtlas), sprite, 1);
        asset.MakePixelPerfect();
    });

    /// <summary>Lets a scarf or other thing hang straight down, however the hero turns.</summary>
    protected override void OnLateUpdate()
    {
        var way = new Vector3(Width / 2f - Sprite!.Pivot.X, Sprite.Pivot.Y - Height / 2f, 0f) * BustFrame.Scale;
        Object.LocalScale = new(BustFrame.Scale);
        Object.Rotation = Quaternion.Identity;
        Object.LocalPosition = Vector3.Transform(way, Object.LocalRotation);
    }
}
