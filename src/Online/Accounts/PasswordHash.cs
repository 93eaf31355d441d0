using System.Globalization;
using System.Security.Cryptography;

namespace Faceoff.Online.Accounts;

/// <summary>Turns passwords into salted hashes, which are slow to guess. Only the hashes are stored.</summary>
public static class PasswordHash
{
    private const int Rounds = 210_000;
    private const int Length = 32;

    public static string Of(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        return string.Create(CultureInfo.InvariantCulture, $"{Rounds}.{Convert.ToBase64String(salt)}.{Convert.ToBase64String(Derive(TypedText.Normal(password), salt, Rounds))}");
    }

    public static bool Matches(string? hash, string password)
    {
        if (hash?.Split('.') is not [var count, var salt, var key]) return false;
        var normal = TypedText.Normal(password);
        // Also accept older hashes, which were made from the password as it was typed.
        return Fits(normal) || (normal != password && Fits(password));

        bool Fits(string typed) => CryptographicOperations.FixedTimeEquals(
            Convert.FromBase64String(key), Derive(typed, Convert.FromBase64String(salt), int.Parse(count, CultureInfo.InvariantCulture)));
    }

    private static byte[] Derive(string password, byte[] salt, int count) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, count, HashAlgorithmName.SHA512, Length);
}
