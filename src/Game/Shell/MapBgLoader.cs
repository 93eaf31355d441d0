using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Shell;

/// <summary>Shows the picture on a part of the map only while this part is on the screen or close to it. The object has the same name as the picture.</summary>
public sealed class MapBgLoader : Component
{
    /// <summary>The width of one area on the map of all tables.</summary>
    public const float TileWidth = 1363f;

    private const float Near = 0.25f;

    private UiTexture bg = null!;

    /// <summary>Holds the small animations on the map, such as flames.</summary>
    public SceneObject? Life { get; set; }

    protected override void OnCreate() => bg = Object.Require<UiTexture>();

    protected override void OnUpdate()
    {
        var isNear = IsNear(-TileWidth / 2f) || IsNear(TileWidth / 2f);
        if (isNear == (bg.Sprite is not null)) return;
        Life?.IsActive = isNear;
        bg.Sprite = isNear ? World.Resources.Atlas(GameAssets.MainAtlas)?.Find(Object.Name) : null;
    }

    protected override void OnDisable() => bg.Sprite = null;

    private bool IsNear(float edge) =>
        World.Stage.UiCamera.WorldToViewport(Object.ToWorldPoint(new Vector3(edge, 0f, 0f))).X is > -Near and < 1f + Near;
}
