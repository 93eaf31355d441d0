namespace Faceoff.GameCore.Sound;

/// <summary>Settings of the music and the ambience of one area's tables.</summary>
public abstract class TableSoundsData : SoundDataEditorFunctions
{
    public enum SoundType
    {
        Music,
        Ambience,
    }

    public abstract string tableName { get; }

    public override string[] soundTypesStr => AddSuffix(Enum.GetNames<SoundType>(), "_" + tableName);
}
