using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>A seat on the busy overlay, while the player waits for a table: empty or taken.</summary>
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
