using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Sound;

/// <summary>Plays a rattling sound while a scroll bar moves. The sound only starts again after its end.</summary>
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
