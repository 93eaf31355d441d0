using System.IO.Compression;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// Downloads an archive of further pictures, sounds or texts for the game, in the background. <see cref="IsDone"/> says when the download has ended.
/// </summary>
public sealed class AssetBundleDownload : IDisposable
{
    private const int LargestBundle = 500_000_000;
    private const int Slice = 81920;

    private static readonly HttpClient Http = new() { Timeout = Timeout.InfiniteTimeSpan };

    private readonly CancellationTokenSource ending = new();
    private readonly Task<ZipArchive> bundle;
    private volatile float progress;

    internal AssetBundleDownload(string address) => bundle = Task.Run(() => Fetch(new Uri(address)));

    /// <summary>How much of the asset bundle has been downloaded, from 0 to 1.</summary>
    public float Progress => progress;

    public bool IsDone => bundle.IsCompleted;

    /// <summary>Why the download has failed; empty if it has not.</summary>
    public string Error => bundle.Exception?.InnerException?.Message ?? "";

    /// <summary>The archive; null unless the download has succeeded. It is disposed together with the download.</summary>
    public ZipArchive? Bundle => bundle.IsCompletedSuccessfully ? bundle.Result : null;

    public void Dispose()
    {
        ending.Cancel();
        Bundle?.Dispose();
    }

    private async Task<ZipArchive> Fetch(Uri address)
    {
        if (address.IsFile) return ZipFile.OpenRead(address.LocalPath);
        using var reply = await Http.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, ending.Token);
        var size = reply.EnsureSuccessStatusCode().Content.Headers.ContentLength ?? LargestBundle;
        await using var content = await reply.Content.ReadAsStreamAsync(ending.Token);
        var (kept, slice) = (new MemoryStream(), new byte[Slice]);
        for (int read; (read = await content.ReadAsync(slice, ending.Token)) > 0; progress = (float)kept.Length / size)
        {
            if (kept.Length + read > LargestBundle) throw new IOException("There is no end to it");
            kept.Write(slice, 0, read);
        }

        return new(kept);
    }
}
