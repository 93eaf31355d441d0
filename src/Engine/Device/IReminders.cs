namespace Faceoff.Engine.Device;

/// <summary>How a machine calls its player back to the game while that is closed.</summary>
public interface IReminders
{
    /// <param name="title">The first line.</param>
    /// <param name="message">The rest.</param>
    /// <param name="sound">The name of the sound that comes with it.</param>
    /// <param name="time">When, on the machine's own clock.</param>
    /// <returns>The number by which it can be called off.</returns>
    int Schedule(string title, string message, string sound, DateTime time);

    void Cancel(int id);
}
