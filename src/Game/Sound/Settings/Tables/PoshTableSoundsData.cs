namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the posh club.</summary>
public sealed class PoshTableSoundsData : TableSoundsData
{
    public override string tableName => "Posh";
}
