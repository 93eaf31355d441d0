using System.Collections;

namespace Faceoff.GameCore.Backend;

/// <summary>Downloads further pictures, sounds and texts for the game from a content server.</summary>
public sealed class AssetBundleDownloadManager : HxInstance<AssetBundleDownloadManager>
{
    /// <param name="assetBundleId">The id of the archive to download.</param>
    /// <param name="onDownloadProgress">Called in each frame with the share that has arrived, from 0 to 1.</param>
    /// <param name="onDownloadComplete">Gets the download when it has succeeded or failed. The download is disposed after the call.</param>
    public void DownloadAssetBundle(string assetBundleId, Action<float>? onDownloadProgress, Action<AssetBundleDownload> onDownloadComplete)
    {
        CoroutineRunner.RunCoroutine(Load());

        IEnumerator Load()
        {
            var address = AssetBundleUtils.GetAssetBundleURL(assetBundleId);
            HxDebug.LogSF("Loading asset bundle from {0}", address);
            using var download = new AssetBundleDownload(address);
            while (!download.IsDone)
            {
                onDownloadProgress?.Invoke(download.Progress);
                yield return null;
            }

            if (download.Error.Length > 0) HxDebug.LogErrorSF("{0} download had an error: {1}", address, download.Error);
            else HxDebug.LogSF("Asset bundle downloaded {0}", address);
            onDownloadComplete(download);
        }
    }
}
