using System.Collections;

namespace Faceoff.GameCore.Backend;

/// <summary>Fetches further content for the game from the content server that the deployment names.</summary>
public sealed class AssetBundleDownloadManager : HxInstance<AssetBundleDownloadManager>
{
    /// <param name="assetBundleId">The id of the content.</param>
    /// <param name="onDownloadProgress">Told in each frame how much is here, from 0 to 1.</param>
    /// <param name="onDownloadComplete">Gets the download when it has succeeded or failed. It is disposed after the call.</param>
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
