using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Faceoff.Online.Accounts;

/// <summary>Long random texts that open something: made here, and kept only as a hash.</summary>
public static class Secret
{
    public static string New() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));

    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
