using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Sound;

/// <summary>Plays a rattling sound, one at a time, while a scroll bar moves.</summary>
public sealed class ScrollSound : Component
{
    private SoundControl? scrollSound;

    public void OnScrollBarChange()
    {
        if (!Object.IsActiveInHierarchy || scrollSound is { isPlaying: true }) return;
        scrollSound = SimpleSoundManager.Play(CommonSounds.SCROLL);
    }

    protected override void OnStart() => Object.Get<UiScrollBar>()?.Changed.Add(OnScrollBarChange);
}
