using System.Text.Json;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Hands pushed messages to the game once each, however often the service repeats them, and confirms them.</summary>
/// <param name="confirm">Sends the confirmation.</param>
public sealed class MessageInbox(Action<AccountRequest> confirm)
{
    // The most messages in a run of the game. There are some hundred goals to reach, and two messages a week. Each confirmation is a file on disk until the
    // service has it.
    private const int MostInARun = 1000;

    private readonly HashSet<Guid> delivered = [];
    private int deliveredNow;

    public event Action<ScriptMessage>? MessageReceived;

    public event Action<EarnedAchievement>? AchievementEarned;

    /// <summary>Ignores a message that an earlier run has delivered. The service may not have the confirmation yet.</summary>
    public void Skip(Guid messageId) => delivered.Add(messageId);

    public void Deliver(string text)
    {
        var message = JsonSerializer.Deserialize(text, AccountJson.Default.PushedMessage)!;
        // Nobody listens yet: the service offers it again.
        if ((message.Script is not null && MessageReceived is null) || (message.Achievement is not null && AchievementEarned is null)) return;
        if (deliveredNow == MostInARun || !delivered.Add(message.Id)) return;

        deliveredNow++;
        if (message.Script is not null) MessageReceived?.Invoke(message.Script);
        if (message.Achievement is not null) AchievementEarned?.Invoke(message.Achievement);
        if (!message.IsQuestion) confirm(new MessageReceived(message.Id));
    }
}
