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
    /// <param name="reason">The reason, which is logged once for each file, however often the game tries to save it.</param>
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
            // Wait before the first warning: a virus scanner may just have locked the file.
            yield return Wait.Seconds(Pause);
            foreach (var file in files.ToArray()) file.Save();
            if (files.Count == 0) yield break;
            // Without free space the account can't be loaded either: a player who waits for it reads the reason all the time.
            if (tries % TriesBetweenWarnings == 0 || !HxServerManager.Instance.HasFinishedLoadingPlayerData) NotificationBanner.Say("disk.full");
        }
    }
}
