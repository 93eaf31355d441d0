using System.Text.Json;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Passes each pushed message on to the game once, however often the service repeats it, and confirms it.</summary>
/// <param name="confirm">Tells the service that a message has arrived.</param>
public sealed class MessageInbox(Action<AccountRequest> confirm)
{
    // The most messages accepted in one run of the game. The client stores an answer to each on the disk, which a faulty service could fill.
    private const int MostInARun = 1000;

    private readonly HashSet<Guid> delivered = [];
    private int deliveredNow;

    public event Action<ScriptMessage>? MessageReceived;

    public event Action<EarnedAchievement>? AchievementEarned;

    /// <summary>Ignores a message that an earlier run of the game has delivered, if the service repeats it.</summary>
    public void Skip(Guid messageId) => delivered.Add(messageId);

    public void Deliver(string text)
    {
        var message = JsonSerializer.Deserialize(text, AccountJson.Default.PushedMessage)!;
        // If nothing in the game listens yet, leave the message unconfirmed: then the service sends it again.
        if ((message.Script is not null && MessageReceived is null) || (message.Achievement is not null && AchievementEarned is null)) return;
        if (deliveredNow == MostInARun || !delivered.Add(message.Id)) return;

        deliveredNow++;
        if (message.Script is not null) MessageReceived?.Invoke(message.Script);
        if (message.Achievement is not null) AchievementEarned?.Invoke(message.Achievement);
        if (!message.IsQuestion) confirm(new MessageReceived(message.Id));
    }
}
