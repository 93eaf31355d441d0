using System.Text;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// A text that a hero can say. The player can click it at the table, or look at it among prizes. Each player can say only two things a minute.
/// </summary>
public sealed class SpeechBubble : PoolObject
{
    public UiLabel textLabel { get; set; } = null!;

    public BoxCollider boxColliider { get; set; } = null!;

    /// <summary>The index of the text in the list of all speech bubbles.</summary>
    public int ID { get; private set; } = -1;

    /// <summary>Whether the player may say something now.</summary>
    public static bool CanSpawn => Now > Minute.Instance.CooldownTimeEnd || Minute.Instance.NumSpawnsRemainingDuringCooldown < GameConstants.SPEECH_BUBBLES_NUM_SPAWNS_ALLOWED_DURING_COOLDOWN;

    /// <summary>Whether the player's hero is still speaking or playing a facial animation.</summary>
    private static bool IsActive => GameController.Instance.avatars[0] is var seat && (seat.IsMakingFace || seat.speech.IsShowing);

    private static double Now => World.Current.Clock.RealTime;

    public void Initialise(int ID)
    {
        this.ID = ID;
        SetText(SpeechBubbleManager.GetString(ID));
    }

    public void SetText(string text) => textLabel.Text = text;

    public void SetAlpha(float value) => textLabel.Alpha = value;

    public void SetClickable(bool value) => boxColliider.Enabled = value;

    public void OnClick()
    {
        var panel = Object.GetInParents<SpeechBubblePanel>();
        HxDebug.Assert(CanSpawn, "CanSpawn");
        var minute = Minute.Instance;
        if (Now > minute.CooldownTimeEnd) (minute.CooldownTimeEnd, minute.NumSpawnsRemainingDuringCooldown) = (Now + GameConstants.SPEECH_BUBBLES_COOLDOWN_LENGTH, 0);
        else minute.NumSpawnsRemainingDuringCooldown++;
        var bubble = ID;
        GameController.Instance.WaitAtTable(static () => !IsActive, () => SpeechBubbleManager.TriggerBubble(avatarID: 0, bubble));
        panel?.Hide();
    }

    public override void Despawn()
    {
        SetClickable(true);
        SetAlpha(1f);
        base.Despawn();
    }

    /// <summary>Tells developers why the player can use a speech bubble now, or not.</summary>
    internal static void Describe(StringBuilder text)
    {
        var (minute, seat) = (Minute.Instance, GameController.Instance.avatars[0]);
        text.Append("SPEECH BUBBLE:\n")
            .Append(GameCulture.Numbers, $"Now = {Now:F1}, CooldownTimeEnd = {minute.CooldownTimeEnd:F1}\n")
            .Append(GameCulture.Numbers, $"NumSpawnsDuringCooldown = {minute.NumSpawnsRemainingDuringCooldown}, CanSpawn = {CanSpawn}\n")
            .Append(GameCulture.Numbers, $"IsAnimationOnIdle = {!seat.IsMakingFace}, IsSpeechBubbleBeingUsed = {IsActive}\n");
    }

    /// <summary>Counts the player's speech bubbles in the minute after a first one.</summary>
    private sealed class Minute : HxInstance<Minute>
    {
        public double CooldownTimeEnd { get; set; } = -1;

        public int NumSpawnsRemainingDuringCooldown { get; set; }
    }
}
