using Faceoff.Engine.Art;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>The pictures that players can choose from. The index of one is what players tell each other.</summary>
public sealed class IconsManager : HxInstanceMB<IconsManager>
{
    public List<Sprite> icons { get; } = [];

    public int Count => icons.Count;

    public Sprite GetSpriteByIndex(int index) => icons[index];

    /// <summary>A picture for somebody who has not chosen: any but the first, which is for the player's own photograph.</summary>
    public int GetRandomIndex() => Count > 1 ? World.Current.Random.Next(1, Count) : 0;
}
