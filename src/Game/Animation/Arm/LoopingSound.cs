namespace Faceoff.GameCore.Animation;

/// <summary>A sound that goes on until it is disposed of: the creaking of the arm, a burning fuse.</summary>
public sealed class LoopingSound(string name) : IDisposable
{
    private readonly SoundControl? sound = SimpleSoundManager.Play(name, isLoop: true);

    public void SetPitch(float pitch) => sound?.SetPitch(pitch);

    public void Dispose() => SimpleSoundManager.InstanceIfAny?.StopSound(sound, SimpleSoundManager.preferedFadeTimeOut);
}
