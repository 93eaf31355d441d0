/*
 * Builds the manager with a template for its audio sources, each with an AudioSource and an
 * HxAudioSource, and with sound data read from a text resource, or from empty text if that is
 * missing.
 */
using Faceoff.Engine.Audio;

namespace Faceoff.GameCore.Scenes;

/// <summary>Builds the object that plays all sounds. The game scene has one.</summary>
public sealed class SoundManager : Prefab
{
    public override string Path => "Managers/SoundManager";

    protected override void Build(SceneObject root) => root.Add<SimpleSoundManager>(manager =>
    {
        manager.audioSourcePrefab = new Template("AudioSource", static source =>
        {
            source.Add<AudioSource>();
            source.Add<HxAudioSource>();
        });
        manager.soundDataEditorFunctions = SoundSettings.Read(World.Current.Resources.Text("Data/SoundSettings") ?? "");
    });
}
