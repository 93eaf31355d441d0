namespace Faceoff.Engine.Device;

/// <summary>Shows the player reminders while the game is closed.</summary>
public interface IReminders
{
    /// <param name="title">The first line of the reminder.</param>
    /// <param name="message">The text below the title.</param>
    /// <param name="sound">The name of the sound that comes with the reminder.</param>
    /// <param name="time">When the reminder appears, in the machine's local time.</param>
    /// <returns>The number with which <see cref="Cancel"/> cancels the reminder.</returns>
    int Schedule(string title, string message, string sound, DateTime time);

    void Cancel(int id);
}
