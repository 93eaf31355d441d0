using System.Collections;

namespace Faceoff.GameCore.Backend;

/// <summary>Files that couldn't be written, for example because the disk is full. Tells the player, and tries again until they are written.</summary>
internal sealed class UnwrittenFiles : HxInstance<UnwrittenFiles>
{
    private const float Pause = 2f;
    private const int TriesBetweenWarnings = 30;

    private readonly HashSet<KeyValueFile> files = [];

    /// <param name="file">The file that couldn't be written.</param>
    /// <param name="reason">Why the file couldn't be written; logged once for each file.</param>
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
            // Warn once a minute. While no account is loaded, warn after each failure: the full disk may prevent the loading.
            if (tries % TriesBetweenWarnings == 0 || !HxServerManager.Instance.HasFinishedLoadingPlayerData) NotificationBanner.Say("disk.full");
        }
    }
}
