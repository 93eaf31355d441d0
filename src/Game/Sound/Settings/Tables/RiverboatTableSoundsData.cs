namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what is heard in the riverboat.</summary>
public sealed class RiverboatTableSoundsData : TableSoundsData
{
    public override string tableName => "Riverboat";
}
