using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Faceoff.Online.Accounts;

/// <summary>Long random texts, such as session tokens. Only their hashes are stored.</summary>
public static class Secret
{
    public static string New() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));

    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
