namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the riverboat.</summary>
public sealed class RiverboatTableSoundsData : TableSoundsData
{
    public override string tableName => "Riverboat";
}
