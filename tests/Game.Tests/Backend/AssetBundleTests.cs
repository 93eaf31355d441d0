/*
 * Loads content bundles, which are zip archives, through the download manager and compares the
 * names of their entries. The shared House serves a web page for the case where an address answers
 * with something other than a bundle.
 */
using System.IO.Compression;
using Faceoff.GameCore.Tests.Road;
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>Content that comes to the game after it was installed.</summary>
public sealed class AssetBundleTests(House house) : GameRun, IClassFixture<House>
{
    [Fact]
    public void The_bundle_that_comes_with_the_game_needs_no_network()
    {
        var file = AssetBundleUtils.GetAssetBundleURL("default");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // The archive has to be closed before loading, because a zip file's directory is written
        // only then.
        using (var archive = ZipFile.Open(file, ZipArchiveMode.Create)) archive.CreateEntry("Sounds/effects/GunShot.wav");
        try
        {
            Assert.Equal("Sounds/effects/GunShot.wav", Load("default"));
        }
        finally
        {
            File.Delete(file);
        }
    }

    [Fact]
    public void Whoever_waits_for_a_bundle_hears_when_there_is_none()
    {
        Assert.Equal("", Load("nowhere"));
        Assert.Single(TakeLines(LogLevel.Error));
        // The page exists but is no archive, so the download has to end with an error and without
        // a bundle.
        using var page = new AssetBundleDownload(WebPages.At(house.Address, WebPages.Ping).AbsoluteUri);
        Assert.True(SpinWait.SpinUntil(() => page.IsDone, TimeSpan.FromMinutes(1)));
        Assert.Null(page.Bundle);
        Assert.NotEqual("", page.Error);
    }

    /// <returns>What the bundle holds.</returns>
    private string Load(string id)
    {
        // Null means that there is no answer yet, while an empty string means an answer without a
        // bundle.
        var found = default(string);
        AssetBundleDownloadManager.Instance.DownloadAssetBundle(
            id, onDownloadProgress: null, download => found = string.Join(' ', download.Bundle?.Entries.Select(static entry => entry.FullName) ?? []));
        // The game has to be stepped while waiting, so that it can deliver the answer. After a
        // minute the test fails instead of hanging.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Play(1);
            return found is not null;
        }, TimeSpan.FromMinutes(1)));
        return found!;
    }
}
