using System.Globalization;

namespace Faceoff.GameCore.Backend;

/// <summary>A large number in <see cref="HxPrefs"/>, hidden by a <see cref="Scramble"/>, but not encrypted.</summary>
public sealed class SecureLongValue
{
    private readonly string name;
    private readonly Scramble scramble;

    /// <summary>Stores the default if there is nothing under this name yet.</summary>
    public SecureLongValue(string name, long defaultValue)
    {
        this.name = name;
        scramble = Scramble.Of(name);
        if (!HxPrefs.Instance.HasKey(name)) Value = defaultValue;
    }

    /// <summary>The number; 0 once it has been deleted from the file. Each change saves the file.</summary>
    /// <exception cref="FormatException">The stored text is no number.</exception>
    public long Value
    {
        get => HxPrefs.Instance.HasKey(name) ? scramble.Undo(long.Parse(HxPrefs.Instance.GetString(name), CultureInfo.InvariantCulture)) : 0;
        set
        {
            HxPrefs.Instance.SetString(name, scramble.Do(value).ToString(CultureInfo.InvariantCulture));
            HxPrefs.Instance.Save();
        }
    }
}
