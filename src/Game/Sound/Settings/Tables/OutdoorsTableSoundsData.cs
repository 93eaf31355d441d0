namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what is heard at the tables outdoors.</summary>
public sealed class OutdoorsTableSoundsData : TableSoundsData
{
    public override string tableName => "Outdoors";
}
