using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>One of the profile pictures that a player can choose.</summary>
public sealed class PlayerIcon : Component
{
    public Action<int>? onClick { get; set; }

    public UiSprite sprite2D { get; set; } = null!;

    /// <summary>The picture's index; -1 before <see cref="Initialise"/> was called.</summary>
    public int Index { get; private set; } = -1;

    /// <returns>Whether the local player has chosen this picture.</returns>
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
