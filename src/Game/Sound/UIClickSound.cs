using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Sound;

/// <summary>Plays a sound when its widget is clicked. A disabled button makes no sound.</summary>
public sealed class UIClickSound : Component, IClickHandler
{
    public string soundId { get; set; } = CommonSounds.BUTTON_CLICK;

    public void OnClick()
    {
        if (Object.Get<UiButton>() is not { Enabled: false }) SimpleSoundManager.Play(soundId);
    }
}
