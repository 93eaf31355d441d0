namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what the doctor utters.</summary>
public sealed class DoctorSoundsData : HeroesSoundsData
{
    public override string characterName => "doctor";
}
