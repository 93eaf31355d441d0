namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what is heard in the posh club.</summary>
public sealed class PoshTableSoundsData : TableSoundsData
{
    public override string tableName => "Posh";
}
