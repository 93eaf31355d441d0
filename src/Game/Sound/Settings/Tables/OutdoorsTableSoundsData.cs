namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the tables outdoors.</summary>
public sealed class OutdoorsTableSoundsData : TableSoundsData
{
    public override string tableName => "Outdoors";
}
