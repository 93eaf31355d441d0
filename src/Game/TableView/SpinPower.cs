using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>A bonus on a seat's dice, which lasts until the next hand and can be negative, and the number beside the hero that shows this bonus.</summary>
public sealed class SpinPower : Component
{
    private static readonly Color32 GoodLuck = Color32.Parse("8FD08A");
    private static readonly Color32 BadLuck = Color32.Parse("E57C4A");

    public TableAvatar tableAvatar { get; set; } = null!;

    public UiLabel spinPowerLabel { get; set; } = null!;

    /// <summary>The number that is added to the dice of this seat's action cards.</summary>
    public int Boost { get; private set; }

    public void SetSpinPowerBoost(int boost)
    {
        Boost = boost;
        Object.IsActive = boost != 0;
        spinPowerLabel.Text = boost.ToString("+0;-0;0", GameCulture.Numbers);
        spinPowerLabel.EffectColor = boost < 0 ? BadLuck : GoodLuck;
    }

    protected override void OnEnable() => this.Hear(NotificationType.SpinnedNumber, OnSpinnedNumber);

    /// <summary>Writes this seat's dice bonus into the notification's data.</summary>
    private void OnSpinnedNumber(Notification note)
    {
        if (note.data is int[] bonusAndSeat && bonusAndSeat[1] == tableAvatar.localSeatIndex) bonusAndSeat[0] = Boost;
    }
}
