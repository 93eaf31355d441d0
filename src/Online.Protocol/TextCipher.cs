using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Faceoff.Online.Protocol;

/// <summary>
/// The text encryption that the game and the web account service share: AES-256 in CBC mode with a key made from the pass phrase.
/// Equal texts give equal results, which the game relies on.
/// </summary>
public sealed partial class TextCipher(string passPhrase)
{
    private static readonly byte[] NoVector = new byte[16];

    private readonly byte[] key = SHA256.HashData(Encoding.ASCII.GetBytes(passPhrase));

    public string Encrypt(string text)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.ASCII.GetBytes(text), NoVector));
    }

    /// <exception cref="FormatException">The text is no Base64.</exception>
    /// <exception cref="CryptographicException">The text was encrypted with another pass phrase, or is damaged.</exception>
    public string Decrypt(string text)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Encoding.ASCII.GetString(aes.DecryptCbc(Convert.FromBase64String(text), NoVector));
    }

    /// <summary>Writes characters beyond ASCII as \u and four hexadecimal digits, as <see cref="Encrypt"/> can only encrypt ASCII.</summary>
    public static string Escape(string text) =>
        Special().Replace(text, match => string.Create(CultureInfo.InvariantCulture, $"\\u{(int)match.ValueSpan[0]:x4}"));

    public static string Unescape(string text) =>
        Escaped().Replace(text, match => ((char)ushort.Parse(match.ValueSpan[2..], NumberStyles.HexNumber, CultureInfo.InvariantCulture)).ToString());

    [GeneratedRegex(@"[^\x00-\x7f]|\\(?=u)")]
    private static partial Regex Special();

    [GeneratedRegex(@"\\u[0-9a-f]{4}")]
    private static partial Regex Escaped();
}
