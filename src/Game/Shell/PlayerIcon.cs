using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>One of the pictures that a player can have.</summary>
public sealed class PlayerIcon : Component
{
    public Action<int>? onClick { get; set; }

    public UiSprite sprite2D { get; set; } = null!;

    /// <summary>Its number among the pictures; -1 before it has one.</summary>
    public int Index { get; private set; } = -1;

    /// <returns>Whether it is the player's picture.</returns>
    public bool Initialise(int index)
    {
        Index = index;
        sprite2D.Sprite = IconsManager.Instance.GetSpriteByIndex(index);
        return index == PlayerData.IconIndex;
    }

    public void OnClick()
    {
        onClick?.Invoke(Index);
        PlayerData.IconIndex = Index;
    }
}
