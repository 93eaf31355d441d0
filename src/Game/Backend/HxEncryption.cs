using System.Security.Cryptography;
using System.Text;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// Encrypts stored texts, so that players can neither read nor edit them in their file. Equal texts give equal results, so that the game notices whether a
/// value has changed. Characters outside ASCII turn into "?".
/// </summary>
public static class HxEncryption
{
    private const int BlockSize = 16;

    public static string Encrypt(string decrypted) => EncryptString(decrypted, KeyGen(), IV());

    /// <exception cref="FormatException">The text is not one that <see cref="Encrypt"/> has made.</exception>
    /// <exception cref="CryptographicException">The text was encrypted on another machine, or changed.</exception>
    public static string Decrypt(string encrypted) => DecryptString(encrypted, KeyGen(), IV());

    /// <summary>Returns the decrypted text. If this machine can't read it, returns an empty text, and logs a warning.</summary>
    public static string DecryptOrEmpty(string encrypted)
    {
        if (encrypted.Length == 0) return "";
        try
        {
            return Decrypt(encrypted);
        }
        catch (Exception exception) when (exception is FormatException or CryptographicException)
        {
            HxDebug.LogWarning("A stored value cannot be decrypted and counts as empty");
            return "";
        }
    }

    public static string EncryptString(string plainText, byte[] key, byte[] iv)
    {
        using var aes = Cipher(key);
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.ASCII.GetBytes(plainText), iv));
    }

    public static string DecryptString(string cipherText, byte[] key, byte[] iv)
    {
        using var aes = Cipher(key);
        return Encoding.ASCII.GetString(aes.DecryptCbc(Convert.FromBase64String(cipherText), iv));
    }

    public static byte[] KeyGen() => SHA256.HashData(Encoding.ASCII.GetBytes(MachineSettings.Instance.FilePhrase));

    public static byte[] IV() => new byte[BlockSize];

    private static Aes Cipher(byte[] key)
    {
        var aes = Aes.Create();
        aes.Key = key[..32];
        return aes;
    }
}
