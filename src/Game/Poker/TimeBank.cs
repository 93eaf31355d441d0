namespace Holdem;

/// <summary>Time that can be used up in several parts, such as the time for which a player can be disconnected.</summary>
public sealed class TimeBank
{
    private const float Stopped = -1f;

    private readonly float totalTime;
    private float timeStart = Stopped;

    public TimeBank(float totalTime) => timeLeft = this.totalTime = totalTime;

    /// <summary>The seconds left in the time bank; not updated while its clock runs.</summary>
    public float timeLeft { get; set; }

    public void StartCounting(float currentTime)
    {
        if (timeStart != Stopped) HxDebug.LogError("Please Stop Timer Before starting it again.");
        else timeStart = currentTime;
    }

    public void StopCounting(float currentTime)
    {
        if (timeStart == Stopped)
        {
            HxDebug.LogError("Please Start Timer Before stopping it.");
            return;
        }

        timeLeft -= currentTime - timeStart;
        timeStart = Stopped;
    }

    public bool CheckIfTimesUp(float currentTime) => timeLeft - (currentTime - timeStart) <= 0;

    public void ForceSetTimeLeft(float seconds) => timeLeft = seconds;

    public void Reset()
    {
        timeLeft = totalTime;
        timeStart = Stopped;
    }
}
