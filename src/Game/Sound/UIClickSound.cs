using Faceoff.Engine.Input;

namespace Faceoff.GameCore.Sound;

/// <summary>Gives a widget a sound for when it is clicked.</summary>
public sealed class UIClickSound : Component, IClickHandler
{
    public string soundId { get; set; } = CommonSounds.BUTTON_CLICK;

    public void OnClick() => SimpleSoundManager.Instance.PlaySound(soundId);
}
