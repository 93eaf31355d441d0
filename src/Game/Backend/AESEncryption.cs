using System.Security.Cryptography;
using System.Text;

namespace Faceoff.GameCore.Backend;

/// <summary>Encrypts a text with a secret that sender and receiver share. Equal texts give different results. A changed text can't be decrypted.</summary>
public static class AESEncryption
{
    private const int SaltLength = 16;
    private const int KeyLength = 32;
    private const int Rounds = 600_000;

    private static readonly int NonceLength = AesGcm.NonceByteSizes.MaxSize;
    private static readonly int TagLength = AesGcm.TagByteSizes.MaxSize;

    /// <returns>In Base64: the salt, the nonce, the authentication tag, and the encrypted text.</returns>
    public static string Encrypt(string plainText, string sharedSecret)
    {
        ArgumentException.ThrowIfNullOrEmpty(plainText);
        ArgumentException.ThrowIfNullOrEmpty(sharedSecret);
        var text = Encoding.UTF8.GetBytes(plainText);
        var whole = new byte[SaltLength + NonceLength + TagLength + text.Length];
        var (salt, nonce, tag, message) = Split(whole);
        RandomNumberGenerator.Fill(salt.Span);
        RandomNumberGenerator.Fill(nonce.Span);
        using var aes = Cipher(sharedSecret, salt.Span);
        aes.Encrypt(nonce.Span, text, message.Span, tag.Span);
        return Convert.ToBase64String(whole);
    }

    /// <exception cref="FormatException">The text is not one that <see cref="Encrypt"/> has made.</exception>
    /// <exception cref="CryptographicException">The text was encrypted with another secret, or changed.</exception>
    public static string Decrypt(string cipherText, string sharedSecret)
    {
        ArgumentException.ThrowIfNullOrEmpty(cipherText);
        ArgumentException.ThrowIfNullOrEmpty(sharedSecret);
        var whole = Convert.FromBase64String(cipherText);
        if (whole.Length < SaltLength + NonceLength + TagLength) throw new FormatException("The text is too short");
        var (salt, nonce, tag, message) = Split(whole);
        var text = new byte[message.Length];
        using var aes = Cipher(sharedSecret, salt.Span);
        aes.Decrypt(nonce.Span, message.Span, tag.Span, text);
        return Encoding.UTF8.GetString(text);
    }

    private static AesGcm Cipher(string sharedSecret, ReadOnlySpan<byte> salt) =>
        new(Rfc2898DeriveBytes.Pbkdf2(sharedSecret, salt, Rounds, HashAlgorithmName.SHA256, KeyLength), TagLength);

    private static (Memory<byte> Salt, Memory<byte> Nonce, Memory<byte> Tag, Memory<byte> Message) Split(Memory<byte> whole)
    {
        var rest = whole[SaltLength..];
        return (whole[..SaltLength], rest[..NonceLength], rest[NonceLength..(NonceLength + TagLength)], rest[(NonceLength + TagLength)..]);
    }
}
