namespace Faceoff.GameCore.Economy;

/// <summary>The goals of one kind (achievements or missions), in the server's order.</summary>
public abstract class AbstractGenericAchievementsAndMissionsHelper<T>
    where T : AchievementData
{
    private readonly OrderedDictionary<string, T> data = [];

    /// <summary>The prefix of the goals' short codes: "achievement" or "mission".</summary>
    public abstract string name { get; }

    public int Count => data.Count;

    public IEnumerable<T> All => data.Values;

    /// <summary>How many reached goals still have rewards to claim.</summary>
    public int NumEarnedButUnclaimed => data.Values.Count(static goal => goal is { isEarned: true, isClaimed: false });

    public T GetDataAt(int index) => data.GetAt(index).Value;

    /// <summary>Returns null if the server hasn't listed the goal.</summary>
    public T? GetData(string shortCode) => data.GetValueOrDefault(shortCode);

    /// <summary>Removes all goals before those of an account are loaded.</summary>
    internal virtual void Clear() => data.Clear();

    /// <exception cref="FormatException">This version of the game can't read the goal.</exception>
    internal void AddToDataFromServer(ServerAchievement entry)
    {
        var goal = Make(entry.ShortCode, entry.Description, entry.Name[(entry.Name.IndexOf(' ') + 1)..]);
        goal.isEarned = entry.Earned is true;
        data[entry.ShortCode] = goal;
    }

    protected abstract T Make(string shortCode, string description, string achievementKey);
}
