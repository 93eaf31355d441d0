using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// The data that the game stores on this machine: the log-in, an encrypted copy of the player's profile, settings, and changes that still have to be sent to
/// the service. Setting a value doesn't write the file yet; saving and deleting do.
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

    /// <summary>Returns the text that is stored under this name, or the default value if there is no such text.</summary>
    public string GetString(string name, string defaultValue = "") => values.GetString(name, defaultValue);

    /// <summary>Returns the whole number with this name, even if it was stored as a text.</summary>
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
    /// Switches to the log-in that is stored for this service. Stores the former service's log-in under another name, as no other service may learn it.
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
    /// Returns the <see cref="ServiceFolder"/> name of the service that was used last; null if unknown. If the service to be used now is local, the name
    /// "home" counts as unknown: earlier versions stored "home" for every local service.
    /// </summary>
    public string? ServiceBefore(Uri address) => GetString(ServiceKey) is { Length: > 0 } former && !(address.IsLoopback && former == "home") ? former : null;

    /// <summary>Stores the password, encrypted. Escapes characters outside ASCII first, as the encryption would lose them.</summary>
    public void SetPassword(string password) => SetString(passwordKey, HxEncryption.Encrypt(TextCipher.Escape(password)));

    /// <summary>Returns the stored password; an empty text if there is none, or none that this machine can decrypt.</summary>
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
