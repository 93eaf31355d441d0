namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the saloon.</summary>
public sealed class SaloonAreaTableSoundsData : TableSoundsData
{
    public override string tableName => "SaloonArea";
}
