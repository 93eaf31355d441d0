using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>A hero's position, scale and layers at the seat, to restore them after the hero was in front of the table.</summary>
public sealed class AvatarExpansionData(TableAvatar avatar)
{
    private readonly Layer originalHeroLayer = avatar.hero.Object.Layer;
    private readonly Layer originalBustLayer = avatar.currentBust?.Object.Layer ?? avatar.hero.Object.Layer;

    public TableAvatar avatar { get; } = avatar;

    public Vector3 originalHeroPos { get; } = avatar.HeroHome;

    public Vector3 originalHeroScale { get; } = avatar.HeroScale;

    public Vector3 averageWorldBoundsSize { get; private set; }

    public void SetBoundsSize(Vector2 worldBounds, Vector3? finalScale = null) =>
        averageWorldBoundsSize = new Vector3(worldBounds, 0f) * (finalScale ?? originalHeroScale).X;

    /// <summary>Returns the hero to the layers that are blurred with the table.</summary>
    public void ResetToOriginalLayers()
    {
        avatar.hero.Object.SetLayerOfAll(originalHeroLayer);
        if (avatar.currentBust is { } bust) bust.Object.SetLayerOfAll(originalBustLayer);
        else HxDebug.Log("Avatar Bust was not found. Probably player Left");
    }
}
