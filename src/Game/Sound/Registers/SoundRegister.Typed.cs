namespace Faceoff.GameCore.Sound;

/// <summary>The sounds of one kind, together with the kind of their settings table.</summary>
public class SoundRegister<TSettings>(IReadOnlyList<RegisteredSound> sounds) : SoundRegister(sounds)
    where TSettings : SoundDataEditorFunctions, new()
{
    public override SoundDataEditorFunctions NewSettings() => new TSettings();
}
