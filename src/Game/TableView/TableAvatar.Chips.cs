using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <content>Shows the seat's chips, bets and shots.</content>
public sealed partial class TableAvatar
{
    /// <summary>From this sum on, sums are abbreviated on the table, to save space.</summary>
    private const int LongSum = 100000;

    private const float CountTime = 0.5f;
    private const float PulseScale = 1.25f;
    private const float PulseWithinPlate = 1.12f;
    private const float PulseTime = 0.25f;
    private const int Pulses = 3;
    private const float EmptyGaugeAngle = -32f;
    private const float GaugeTime = 0.25f;

    private static readonly Vector3 BetOffset = new(1.25f, 0.2f, -30f);
    private static readonly Color32 Won = Color32.Parse("1F7A3D");

    private int lastChipstack;
    private int chipstackAnimationId = -1;

    /// <summary>A bot's rating of its hand, for debugging.</summary>
    public string aiHandDebugValue
    {
        get => aiHandDebugValueLabel.Text;
        set => aiHandDebugValueLabel.Text = value;
    }

    /// <summary>Shows the seat's stack, counting up or down if it has changed.</summary>
    public void UpdateChipstack(bool skipAnimation)
    {
        MyTween.StopAnimation(this, chipstackAnimationId);
        var stack = GameController.Instance.ChipsSeenAt(Player);
        if (skipAnimation)
        {
            ShowStack(stack);
        }
        else if (stack != lastChipstack)
        {
            if (stack > lastChipstack)
            {
                // The local player's plate has no space to grow at the screen's edge: enlarge only the number.
                if (localSeatIndex == 0) Pulse(chipstackAmount, PulseWithinPlate);
                else Pulse(playerNameBg);
            }

            var before = lastChipstack;
            chipstackAnimationId = MyTween.ValueTo(this, 0f, 1f, CountTime, part => ShowStack((int)double.Lerp(before, stack, part)));
        }
    }

    /// <summary>Shows the seat's winnings in place of its stack, until the chips have arrived.</summary>
    public void ShowWinnings(int chips)
    {
        if (chips == 0) return;
        // Stop the animation of the stack's number: it would overwrite the winnings in the same label.
        UpdateChipstack(skipAnimation: true);
        chipstackAmount.Text = "+" + chips.InMoney();
        chipstackAmount.Color = Won;
    }

    /// <summary>Shows how many shots the player has left for action cards.</summary>
    public void UpdateShots()
    {
        var shots = Player.ShotsLeft;
        var now = bulletsAnchor.LocalAngles.Z is > 180f and var wide ? wide - 360f : bulletsAnchor.LocalAngles.Z;
        var target = float.Lerp(EmptyGaugeAngle, 0f, Math.Min(1f, (float)shots / GameConstants.DEFAULT_START_SHOTS));
        MyTween.ValueTo(this, now, target, GaugeTime, angle => bulletsAnchor.LocalAngles = new(0f, 0f, angle));
        var text = shots.ToString(GameCulture.Numbers);
        if (text != shotsLeftLabel.Text) Pulse(bulletsAnchor.Parent!.Require<UiWidget>());
        shotsLeftLabel.Text = text;
        shotsLeftLabel.Alpha = HasActionCards ? 1f : DimmedShotsAlpha;
    }

    /// <summary>Shows the seat's bet beside its chips.</summary>
    /// <param name="amount">The chips bet in this betting round.</param>
    /// <param name="position">The position of the topmost chip.</param>
    public void SetBet(int amount, Vector3 position)
    {
        betAmountBg.IsActive = true;
        betAmount.Text = amount < LongSum ? amount.WithCommas() : amount.KiloFormat();
        betAmount.Alpha = 1f;
        betAmountBg.Position = position;
        betAmountBg.LocalPosition += BetOffset;
    }

    public void ClearBet()
    {
        betAmountBg.IsActive = false;
        ShowLastAction("");
    }

    /// <summary>Fades the sum of the bet after the seat has folded.</summary>
    public void Folded() => betAmount.Alpha = FoldedBetAlpha;

    /// <summary>Makes a widget pulse, as it has just changed.</summary>
    private static void Pulse(UiWidget what, float scale = PulseScale)
    {
        what.Object.LocalScale = Vector3.One;
        MyTween.ScaleTo(what, new(scale), PulseTime, ease: MyTween.Ease.InOutCubic, loop: MyTween.Loop.pingPong, numOfLoops: Pulses);
    }

    private void ShowStack(int chips)
    {
        lastChipstack = chips;
        chipstackAmount.Color = Parts.Ink;
        chipstackAmount.Text = chips.InMoney();
    }
}
