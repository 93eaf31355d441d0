using System.Globalization;

namespace Faceoff.GameCore.Backend;

/// <summary>A number of the player's profile, kept in <see cref="HxPrefs"/> so that it can be neither read nor edited there.</summary>
public sealed class SecureIntValue
{
    private readonly string name;
    private readonly Scramble scramble;

    /// <summary>Stores the default if there is nothing under this name yet.</summary>
    public SecureIntValue(string name, int defaultValue)
    {
        this.name = name;
        scramble = Scramble.Of(name);
        if (!HxPrefs.Instance.HasKey(name)) Value = defaultValue;
    }

    /// <summary>The stored number; 0 if it was deleted or can't be read. Each change is saved at once.</summary>
    public int Value
    {
        get
        {
            var text = HxEncryption.DecryptOrEmpty(HxPrefs.Instance.GetString(name));
            return long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
                ? (int)scramble.Undo(number)
                : 0;
        }
        set
        {
            var text = HxEncryption.Encrypt(scramble.Do(value).ToString(CultureInfo.InvariantCulture));
            if (text == HxPrefs.Instance.GetString(name)) return;
            HxPrefs.Instance.SetString(name, text);
            HxPrefs.Instance.Save();
        }
    }
}
