using System.Security.Cryptography;
using System.Text.Json;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// Settings that belong to this machine and not to a player: they stay when the player logs out. Secrets that nobody has set are made up
/// on the first start.
/// </summary>
public sealed class MachineSettings : HxInstance<MachineSettings>
{
    /// <summary>Where the player writes the address of a service for others.</summary>
    public const string ServiceAddress = "serviceAddress";

    private readonly KeyValueFile values = new(FilePath);

    /// <summary>A copy of the secrets that stored values need: whoever writes the settings by hand may leave these out.</summary>
    private readonly KeyValueFile keys = new(Path.Combine(World.Current.Machine.DataFolder, "keys.json"));

    /// <summary>
    /// What the game and the web pages of its service encrypt for each other. All who play there know it, and it is another one as soon as the player
    /// changes the service.
    /// </summary>
    public string PassPhrase => Secret("passPhrase");

    /// <summary>What stored values are encrypted with. Without it they are lost, so it never changes.</summary>
    public string FilePhrase => Key("filePhrase");

    /// <summary>What decides how <see cref="SecureIntValue"/> scrambles the number of each key.</summary>
    public string Scramble => Key("scramble");

    private static string FilePath => Path.Combine(World.Current.Machine.DataFolder, "settings.json");

    /// <summary>Settings with a slip are put aside. Those that name a service must not be: the player would be sent home without a word.</summary>
    /// <exception cref="FormatException">Where the slip is.</exception>
    public static void Check()
    {
        try
        {
            var text = File.Exists(FilePath) ? File.ReadAllText(FilePath) : "";
            if (text.Contains(ServiceAddress, StringComparison.Ordinal)) KeyValueFile.Parse(text);
        }
        catch (JsonException slip)
        {
            // It counts lines from 0, and says so at its end.
            var line = slip.LineNumber is { } number ? $", line {number + 1}" : "";
            throw new FormatException($"settings.json{line}: {slip.Message.Split(" LineNumber")[0]}", slip);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Nobody can tell what it names.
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

    /// <summary>Letters and digits that nobody can guess, without those that look alike.</summary>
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
