namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of one hero: for the facial animations, for the spoken lines, and for sounds that only this hero has.</summary>
public abstract class HeroesSoundsData : SoundDataEditorFunctions
{
    public readonly string[] voiceSoundNames =
        [HeroesSounds.VOICE_BUSTEDOUT, HeroesSounds.VOICE_GENERAL, HeroesSounds.VOICE_TAUNT_ONE, HeroesSounds.VOICE_TAUNT_TWO];

    public abstract string characterName { get; }

    public virtual string[] customSoundNames { get; } = [];

    public override string[] soundTypesStr => Named(AlignBust.animations);

    public string[] voiceSoundTypeStr => Named(voiceSoundNames);

    public string[] customSoundTypesStr => Named(customSoundNames);

    protected override string[] AllNames => MergeSoundTypes();

    public string[] MergeSoundTypes() => [.. soundTypesStr, .. voiceSoundTypeStr, .. customSoundTypesStr];

    private string[] Named(string[] sounds) => AddPrefix(sounds, characterName + "_");
}
