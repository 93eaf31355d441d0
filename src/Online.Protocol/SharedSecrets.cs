using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Protocol;

/// <summary>
/// The secrets that only the game and its service know. The service's first start writes them into a file beside its data.
/// A game that plays on another machine's service needs a copy of the file.
/// </summary>
/// <param name="PassPhrase">The pass phrase of <see cref="TextCipher"/>.</param>
/// <param name="Salt">The salt that goes with <paramref name="DataSecret"/>.</param>
/// <param name="DataSecret">The secret for data that <see cref="TextCipher"/> doesn't encrypt.</param>
/// <param name="TablesId">The id in requests for the tuning tables, the data for the game's balance.</param>
/// <param name="TablesPassword">The password for the tuning tables, the data for the game's balance.</param>
public sealed partial record SharedSecrets(string PassPhrase, string Salt, string DataSecret, string TablesId, string TablesPassword)
{
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <param name="mayRenew">Whether to replace a damaged file by new secrets: only if no other machine needs the old ones.</param>
    /// <exception cref="FileLoadException">The file is damaged.</exception>
    public static SharedSecrets Open(string folder, bool mayRenew = false)
    {
        var file = Path.Combine(folder, "secrets.json");
        if (!File.Exists(file))
        {
            Directory.CreateDirectory(folder);
            var fresh = new SharedSecrets(Random(26), Random(14), Random(10), Random(20), Random(16));
            PrivateFile.WriteOnce(file, JsonSerializer.SerializeToUtf8Bytes(fresh, SecretsJson.Default.SharedSecrets));
        }

        try
        {
            return JsonSerializer.Deserialize(File.ReadAllText(file), SecretsJson.Default.SharedSecrets) ?? throw new JsonException();
        }
        catch (JsonException)
        {
            if (!mayRenew) throw new FileLoadException($"{file} is damaged. Put back a copy: players have to know what is in it.", file);
            PrivateFile.PutAside(file);
            return Open(folder);
        }
    }

    private static string Random(int length) => RandomNumberGenerator.GetString(Letters, length);

    [JsonSourceGenerationOptions(WriteIndented = true, RespectRequiredConstructorParameters = true, RespectNullableAnnotations = true)]
    [JsonSerializable(typeof(SharedSecrets))]
    private sealed partial class SecretsJson : JsonSerializerContext;
}
