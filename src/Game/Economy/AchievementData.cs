using System.Globalization;

namespace Faceoff.GameCore.Economy;

/// <summary>One goal of the collection book: what counts, how far the player is, and what it brings. The server decides when it is earned.</summary>
public class AchievementData
{
    private const string CommonFace = "Common";

    private int counted;

    /// <param name="shortCode">The goal's code, such as "achievement_winHand_10_flush": what counts, how often, and with which hand.</param>
    /// <param name="description">The rewards, such as "2Sack-Rare_500Chips". If the goal's rarity isn't common, it stands in front: "Rare|500Chips".</param>
    /// <param name="achievementKey">The last part of the key of the goal's text.</param>
    /// <exception cref="FormatException">This version of the game can't read the goal.</exception>
    public AchievementData(string shortCode, string description, string achievementKey)
    {
        (this.shortCode, this.achievementKey) = (shortCode, achievementKey);
        var pieces = shortCode.Split('_', 4);
        if (pieces.Length < 3) throw new FormatException($"'{shortCode}' does not say what counts and how often");
        achievementType = pieces[1];
        max = int.Parse(pieces[2], NumberStyles.None, CultureInfo.InvariantCulture);
        hand = pieces.Length > 3 ? pieces[3] : null;
        var texts = description.Split('|');
        face = texts.Length > 1 ? texts[0] : CommonFace;
        rewards = Reward.ParseMultiple(texts.Length > 1 ? texts[1] : texts[0]);
    }

    public string shortCode { get; }

    /// <summary>What counts: "winHand", "login" and the like. The goal's picture is named after it.</summary>
    public string achievementType { get; }

    /// <summary>The amount that completes the goal.</summary>
    public int max { get; }

    /// <summary>The category of the hand that has to win; null if any counts.</summary>
    public string? hand { get; }

    /// <summary>The goal's rarity, which decides on its picture in the collection book.</summary>
    public string face { get; }

    public string achievementKey { get; }

    public Reward[] rewards { get; }

    /// <summary>The player's progress. A goal that was reached stays complete, even if the chips that counted towards it are gone again.</summary>
    public int progress
    {
        get => isEarned ? Math.Max(counted, max) : counted;
        internal set => counted = value;
    }

    /// <summary>Whether the server has confirmed that the player has reached the goal.</summary>
    public bool isEarned { get; internal set; }

    /// <summary>Whether the player has been given the rewards.</summary>
    public bool isClaimed { get; internal set; }

    /// <summary>Whether the goal needs no more progress.</summary>
    public bool IsComplete => isEarned || isClaimed || progress >= max;

    /// <summary>The goal's text in the player's language.</summary>
    public string GetDescription()
    {
        var handName = hand is null ? "" : World.Current.Localisation.Get("achievement.hand." + hand);
        return World.Current.Localisation.FormatCount("achievement.name." + achievementKey, max, handName);
    }

    /// <summary>Asks the server for the goal's rewards, unless the player already has them.</summary>
    /// <param name="onResult">Called with whether the rewards were paid.</param>
    public void Claim(Action<bool>? onResult)
    {
        if (isClaimed)
        {
            HxDebug.LogSF("Already claimed {0}", shortCode);
            return;
        }

        HxServerManager.Instance.achievementsAndMissions.Claim(shortCode, isPaid =>
        {
            if (isPaid)
            {
                isClaimed = true;
                // If the account was reloaded during the request, this goal has a new object. Mark the new object as claimed, too.
                AchievementsAndMissionsManager.Instance.Find(shortCode)?.isClaimed = true;
                HxDebug.LogSF("Success claiming achievement {0}", shortCode);
                NotificationCenter.Post(NotificationType.RefreshUnseenCards);
                NotificationCenter.Post(NotificationType.RefreshMissionCards);
                Reward.Show(rewards);
            }

            onResult?.Invoke(isPaid);
        });
    }

    internal void Advance(int value, bool adds) => counted = adds ? (int)Math.Min(int.MaxValue, (long)counted + value) : value;
}
