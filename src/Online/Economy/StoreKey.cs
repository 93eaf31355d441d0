using System.Security.Cryptography;
using System.Text;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>The key of the service's own test store. The store signs its receipts with this key, and the service accepts no other signature.</summary>
public sealed class StoreKey
{
    private readonly ECDsa key = ECDsa.Create(ECCurve.NamedCurves.nistP256);

    public StoreKey(string dataFolder)
    {
        var file = Path.Combine(dataFolder, "store.key");
        if (File.Exists(file) && TryRead(file)) return;
        PrivateFile.WriteOnce(file, Encoding.ASCII.GetBytes(key.ExportPkcs8PrivateKeyPem()));
        key.ImportFromPem(File.ReadAllText(file));
    }

    public string Sign(string text) => Convert.ToBase64String(key.SignData(Encoding.UTF8.GetBytes(text), HashAlgorithmName.SHA256));

    public bool Signed(string text, string signature)
    {
        var bytes = new byte[signature.Length];
        return Convert.TryFromBase64String(signature, bytes, out var length)
            && key.VerifyData(Encoding.UTF8.GetBytes(text), bytes.AsSpan(0, length), HashAlgorithmName.SHA256);
    }

    /// <summary>Reads the test store's key. Renames a damaged file, so that a new key is made: only receipts of free test purchases become invalid.</summary>
    private bool TryRead(string file)
    {
        try
        {
            key.ImportFromPem(File.ReadAllText(file));
            return true;
        }
        catch (Exception exception) when (exception is ArgumentException or CryptographicException)
        {
            PrivateFile.PutAside(file);
            return false;
        }
    }
}
