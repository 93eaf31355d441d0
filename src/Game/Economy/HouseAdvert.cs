using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>The game's own advert. It sells nothing, and only counts to ten.</summary>
public sealed class HouseAdvert : Component
{
    private const int Seconds = 10;

    private Action<bool>? onEnd;

    public UiLabel countLabel { get; set; } = null!;

    /// <param name="onEnd">Called with whether the player has watched the advert to the end.</param>
    public void Play(Action<bool> onEnd)
    {
        this.onEnd = onEnd;
        Object.IsActive = true;
        StartRoutine(Count());
    }

    public void OnSkipButtonMsg() => End(isSeenToTheEnd: false);

    private IEnumerator Count()
    {
        for (var second = 1; second <= Seconds; second++)
        {
            countLabel.Text = second.ToString(GameCulture.Numbers);
            SimpleSoundManager.Play(second < Seconds ? CommonSounds.CHECK_CALL_KNOCK : CommonSounds.WON_ROLL);
            yield return Motion.ValueTo(1.5f, 1f, 0.25f, scale => countLabel.Object.LocalScale = new(scale), MyTween.Ease.OutBack);
            yield return Wait.Seconds(0.75f);
        }

        End(isSeenToTheEnd: true);
    }

    private void End(bool isSeenToTheEnd)
    {
        Object.IsActive = false;
        onEnd?.Invoke(isSeenToTheEnd);
    }
}
