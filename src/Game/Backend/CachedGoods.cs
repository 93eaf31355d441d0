namespace Faceoff.GameCore.Backend;

/// <summary>
/// Stores on this machine what the player gets while the service is out of reach: sacks and card packs, changes of chips and gold, and progress.
/// </summary>
public sealed class CachedGoods
{
    public const string sacksKey = "VCzvzqqn12110";
    public const string cardPacksKey = "RTghbdfk67656";

    private const char DataSplit = '/';
    private const string PlayerKey = "OfflinePlayerData";

    private readonly OfflineTransactions chips = new(
        "OfflineChipsTransactions", "Offline",
        static (delta, reason, id, onReply) => BackendManager.Instance.eventHandler.chipsRequests.ModifyChipsBy(delta, reason, id, onReply));

    private readonly OfflineTransactions gold = new(
        "OfflineGoldTransactions", "Offline Gold",
        static (delta, reason, id, onReply) => BackendManager.Instance.eventHandler.goldRequests.ModifyGoldBy(delta, reason, id, onReply));

    /// <summary>Adds an entry to the list of sacks or of card packs. <see cref="Save"/> writes it to disk.</summary>
    public void AddToCahche(string key, string data)
    {
        // A "/" separates the entries, so store each "/" in the encrypted text as "_". `GetFromCache` restores the text.
        if (IsKnown(key)) HxPrefs.Instance.SetString(key, HxPrefs.Instance.GetString(key) + DataSplit + HxEncryption.Encrypt(data).Replace(DataSplit, '_'));
    }

    public void Save() => HxPrefs.Instance.Save();

    /// <summary>Returns the stored sacks or card packs, the oldest first.</summary>
    public List<string> GetFromCache(string key)
    {
        if (!IsKnown(key)) return [];
        var entries = HxPrefs.Instance.GetString(key).Split(DataSplit, StringSplitOptions.RemoveEmptyEntries);
        if (entries.Length == 0) HxDebug.LogSF("Cached Data => No Data was found for key: {0}", key);
        return [.. entries.Select(static entry => HxEncryption.DecryptOrEmpty(entry.Replace('_', DataSplit)))];
    }

    public void SaveOfflinePlayerData(int xp, int level, int icon)
    {
        HxPrefs.Instance.SetString(PlayerKey, string.Create(GameCulture.Numbers, $"{xp}|{level}|{icon}"));
        HxPrefs.Instance.Save();
    }

    /// <summary>Returns the stored XP, level and icon; null if there are none.</summary>
    public (int Xp, int Level, int Icon)? CheckForOfflinePlayerData() =>
        HxPrefs.Instance.GetString(PlayerKey).Split('|') is [var xp, var level, var icon] ? (TextTable.Int(xp), TextTable.Int(level), TextTable.Int(icon)) : null;

    public void SaveOfflineModifyChips(int delta) => chips.Add(delta);

    /// <summary>Sends the stored changes of the chips to the service.</summary>
    public void CheckForOfflineChipsTransactions() => chips.Push();

    public void SaveOfflineModifyGold(int delta) => gold.Add(delta);

    /// <summary>Sends the stored changes of the gold to the service.</summary>
    public void CheckForOfflineGoldTransactions() => gold.Push();

    private static bool IsKnown(string key)
    {
        if (key is sacksKey or cardPacksKey) return true;
        HxDebug.LogErrorSF("Cache Error => Could Not Find Key: {0}", key);
        return false;
    }
}
