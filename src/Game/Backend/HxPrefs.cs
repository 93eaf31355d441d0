using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// What the game remembers on this machine: the stored login, a scrambled copy of the player's profile, settings, and what still has to be
/// told to the service. Setting a value does not write the file; saving and deleting do.
/// </summary>
public sealed class HxPrefs : HxInstance<HxPrefs>
{
    public const string usernameKey = "username";
    public const string passwordKey = "password";
    public const string userID = "userId";

    private const string ServiceKey = "service";

    private readonly KeyValueFile values;

    public HxPrefs()
    {
        HxDebug.Log("Trying to load prefs from path " + GetFilePath());
        values = new KeyValueFile(GetFilePath());
    }

    public static string GetFilePath() => Path.Combine(World.Current.Machine.DataFolder, "prefs.gd");

    public void SetString(string name, string value)
    {
        if (IsName(name)) values.Set(name, value);
    }

    public void SetInt(string name, int value)
    {
        if (IsName(name)) values.Set(name, value);
    }

    public void SetFloat(string name, float value)
    {
        if (IsName(name)) values.Set(name, value);
    }

    /// <summary>Returns the text of this name; the default if there is none, or a number.</summary>
    public string GetString(string name, string defaultValue = "") => values.GetString(name, defaultValue);

    /// <summary>The whole number of this name, also when it was stored as a text.</summary>
    public int GetInt(string name, int defaultValue = 0) => values.GetInt(name, defaultValue);

    public float GetFloat(string name, float defaultValue = 0f) => values.GetFloat(name, defaultValue);

    public bool HasKey(string name) => values.HasKey(name);

    public void DeleteKey(string name)
    {
        values.Delete(name);
        Save();
    }

    public void DeleteAll()
    {
        values.Clear();
        Save();
    }

    public void Save() => values.Save();

    /// <summary>
    /// Switches to the log-in that is stored for this service. The former service's log-in is set aside until the game returns there, as no other service must
    /// learn it.
    /// </summary>
    public void TurnTo(Uri address)
    {
        var service = ServiceFolder.NameOf(address);
        var former = GetString(ServiceKey, service);
        if (former != service)
        {
            foreach (var key in (string[])[usernameKey, passwordKey, userID])
            {
                Move(key, $"{key}@{former}");
                Move($"{key}@{service}", key);
            }
        }

        values.Set(ServiceKey, service);
        Save();
    }

    /// <summary>
    /// Returns the name that <see cref="ServiceFolder"/> has for the last service on which the player was; null if it isn't known. Earlier versions called each
    /// service on this machine "home".
    /// </summary>
    public string? ServiceBefore(Uri address) => GetString(ServiceKey) is { Length: > 0 } former && !(address.IsLoopback && former == "home") ? former : null;

    /// <summary>Keeps the password, encrypted. The encryption knows ASCII only, so other letters are escaped.</summary>
    public void SetPassword(string password) => SetString(passwordKey, HxEncryption.Encrypt(TextCipher.Escape(password)));

    /// <summary>The stored password; empty when there is none, or none that this machine can read.</summary>
    public string GetPassword() => TextCipher.Unescape(HxEncryption.DecryptOrEmpty(GetString(passwordKey)));

    private void Move(string from, string to)
    {
        if (values.HasKey(from)) values.Set(to, GetString(from));
        values.Delete(from);
    }

    private static bool IsName(string name)
    {
        if (!string.IsNullOrEmpty(name)) return true;
        HxDebug.LogWarning("HxPrefs.SetInt called with invalid name argument");
        return false;
    }
}
