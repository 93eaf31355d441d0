using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>A seat of the table that the player is waiting for, shown on the busy overlay. It is empty or has a player's name and chips.</summary>
public sealed class WaitingForPlayerSlot : Component
{
    private const float EmptyAlpha = 0.5f;

    internal UiPanel panel = null!;
    internal SceneObject checkMark = null!;
    internal SceneObject details = null!;
    internal UiLabel nick = null!;
    internal UiLabel chips = null!;

    public void SetAsJoined(bool isJoined)
    {
        panel.Alpha = isJoined ? 1f : EmptyAlpha;
        checkMark.IsActive = details.IsActive = isJoined;
    }

    public void SetDetails(string nickname, int chips)
    {
        nick.Text = nickname;
        this.chips.Text = chips > 0 ? chips.InMoney() : "";
    }
}
