using System.Collections;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// Files that could not be written, as on a full disk. Their content is safe in memory until the game ends: the player is told, and they are written as
/// soon as there is room.
/// </summary>
internal sealed class UnwrittenFiles : HxInstance<UnwrittenFiles>
{
    private const float Pause = 2f;
    private const int TriesBetweenWarnings = 30;

    private readonly HashSet<KeyValueFile> files = [];

    /// <param name="file">What could not be written.</param>
    /// <param name="reason">Logged once for each file, however often the game saves it meanwhile.</param>
    public void Add(KeyValueFile file, string reason)
    {
        if (!files.Add(file)) return;
        HxDebug.LogError(reason);
        if (files.Count == 1) CoroutineRunner.RunCoroutine(WriteAll());
    }

    public void Remove(KeyValueFile file) => files.Remove(file);

    private IEnumerator WriteAll()
    {
        for (var tries = 0; ; tries++)
        {
            // At first a virus scanner may only have held the file.
            yield return Wait.Seconds(Pause);
            foreach (var file in files.ToArray()) file.Save();
            if (files.Count == 0) yield break;
            // The account needs room as well: whoever waits for it reads the reason all the time.
            if (tries % TriesBetweenWarnings == 0 || !HxServerManager.Instance.HasFinishedLoadingPlayerData) NotificationBanner.Say("disk.full");
        }
    }
}
