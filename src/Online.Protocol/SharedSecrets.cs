using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Protocol;

/// <summary>
/// What game and service must both know, and nobody else: kept beside the service's data, made at the first start.
/// A game that plays on another machine's service needs a copy of the file.
/// </summary>
/// <param name="PassPhrase">The pass phrase of <see cref="TextCipher"/>.</param>
/// <param name="Salt">The salt for data that is encrypted with a secret of its own.</param>
/// <param name="DataSecret">The secret for that data.</param>
/// <param name="TablesId">Names the tuning tables in a request for them.</param>
/// <param name="TablesPassword">Opens the tuning tables.</param>
public sealed partial record SharedSecrets(string PassPhrase, string Salt, string DataSecret, string TablesId, string TablesPassword)
{
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <param name="mayRenew">Makes new ones where the file is damaged, as nobody elsewhere knows the old ones.</param>
    /// <exception cref="FileLoadException">It is damaged.</exception>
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
