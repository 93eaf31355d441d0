using System.Security.Cryptography;
using System.Text;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>The random secret of one installed game. The device's id for each service, and the key for the stored requests, are derived from it.</summary>
internal sealed class Installation
{
    private const int SecretLength = 32;

    private readonly byte[] secret;

    public Installation(string folder)
    {
        var file = Path.Combine(folder, "installation");
        if (!File.Exists(file)) PrivateFile.WriteOnce(file, RandomNumberGenerator.GetBytes(SecretLength));
        secret = File.ReadAllBytes(file);
        if (secret.Length != SecretLength)
            throw new FileLoadException($"{file} is damaged: it must hold {SecretLength} bytes. Without it the account of this device can't be opened.", file);
    }

    public byte[] StorageKey => Derive("requests"u8);

    /// <summary>Returns the id that opens the device's account at a service. Each host gets its own id, which is useless elsewhere.</summary>
    public string DeviceId(Uri service) => Convert.ToHexStringLower(Derive(Encoding.UTF8.GetBytes(service.IsLoopback ? "device" : "device" + service.IdnHost)));

    private byte[] Derive(ReadOnlySpan<byte> purpose)
    {
        var key = new byte[SecretLength];
        HKDF.DeriveKey(HashAlgorithmName.SHA256, secret, key, salt: [], info: purpose);
        return key;
    }
}
