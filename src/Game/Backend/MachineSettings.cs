using System.Security.Cryptography;
using System.Text.Json;

namespace Faceoff.GameCore.Backend;

/// <summary>Settings of this machine, which stay when the player logs out. Missing secrets are created on the first start.</summary>
public sealed class MachineSettings : HxInstance<MachineSettings>
{
    /// <summary>The setting with the service's address. Without this setting, the service runs on this machine, inside the game.</summary>
    public const string ServiceAddress = "serviceAddress";

    private readonly KeyValueFile values = new(FilePath);

    /// <summary>A copy of the secrets that encrypt stored values, in case the player removes them from the settings file.</summary>
    private readonly KeyValueFile keys = new(Path.Combine(World.Current.Machine.DataFolder, "keys.json"));

    /// <summary>
    /// The pass phrase with which the game and the service's web pages encrypt texts for each other. Each service has its own, for all players.
    /// </summary>
    public string PassPhrase => Secret("passPhrase");

    /// <summary>The pass phrase that encrypts stored values. It never changes, as the values couldn't be read without it.</summary>
    public string FilePhrase => Key("filePhrase");

    /// <summary>The secret that decides how <see cref="SecureIntValue"/> scrambles each number.</summary>
    public string Scramble => Key("scramble");

    private static string FilePath => Path.Combine(World.Current.Machine.DataFolder, "settings.json");

    /// <summary>Throws an exception if the settings file names a service but has a mistake. Without this check, the game would ignore that service.</summary>
    /// <exception cref="FormatException">The file has a mistake; the message says where.</exception>
    public static void Check()
    {
        try
        {
            var text = File.Exists(FilePath) ? File.ReadAllText(FilePath) : "";
            if (text.Contains(ServiceAddress, StringComparison.Ordinal)) KeyValueFile.Parse(text);
        }
        catch (JsonException slip)
        {
            // The exception counts lines from 0, an editor from 1.
            var line = slip.LineNumber is { } number ? $", line {number + 1}" : "";
            throw new FormatException($"settings.json{line}: {slip.Message.Split(" LineNumber")[0]}", slip);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Ignore a file that can't be read.
        }
    }

    public int GetInt(string name, int defaultValue) => values.GetInt(name, defaultValue);

    public string GetString(string name, string defaultValue) => values.GetString(name, defaultValue);

    public void SetInt(string name, int value)
    {
        values.Set(name, value);
        values.Save();
    }

    public void SetString(string name, string value)
    {
        values.Set(name, value);
        values.Save();
    }

    /// <summary>Returns random letters and digits, without those that look alike.</summary>
    internal static string MakeUpSecret(int length) =>
        RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnpqrstuvwxyz23456789", length);

    private string Secret(string name)
    {
        if (GetString(name, "") is { Length: > 0 } secret) return secret;
        secret = MakeUpSecret(26);
        SetString(name, secret);
        return secret;
    }

    private string Key(string name)
    {
        if (keys.GetString(name, "") is { Length: > 0 } key) return key;
        key = Secret(name);
        keys.Set(name, key);
        keys.Save();
        return key;
    }
}
