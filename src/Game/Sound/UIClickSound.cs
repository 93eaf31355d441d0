using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Sound;

/// <summary>Gives a widget a sound for when it is clicked. A button that cannot be used stays silent.</summary>
public sealed class UIClickSound : Component, IClickHandler
{
    public string soundId { get; set; } = CommonSounds.BUTTON_CLICK;

    public void OnClick()
    {
        if (Object.Get<UiButton>() is not { Enabled: false }) SimpleSoundManager.Play(soundId);
    }
}
