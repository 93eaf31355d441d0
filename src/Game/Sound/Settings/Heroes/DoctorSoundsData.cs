namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the doctor.</summary>
public sealed class DoctorSoundsData : HeroesSoundsData
{
    public override string characterName => "doctor";
}
