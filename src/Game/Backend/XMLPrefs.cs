using System.Text;
using System.Xml.Serialization;

namespace Faceoff.GameCore.Backend;

/// <summary>Stores whole objects in <see cref="HxPrefs"/>, to look at them while debugging.</summary>
public static class XMLPrefs
{
    private const string Warning = "DO NOT USE EXCEPT FOR DEBUGGING since it is slow";

    /// <summary>Adds the object to the preferences; the next save of any value writes it to disk.</summary>
    public static void Save<T>(string name, T instance)
    {
        HxDebug.LogWarning(Warning);
        using var text = new StringWriter(new StringBuilder(), GameCulture.Numbers);
        new XmlSerializer(typeof(T)).Serialize(text, instance);
        HxPrefs.Instance.SetString(name, text.ToString());
    }

    /// <returns>The object; null when nothing is kept under this name.</returns>
    /// <exception cref="InvalidOperationException">An object of another type is stored under this name.</exception>
    public static T? Load<T>(string name)
    {
        HxDebug.LogWarning(Warning);
        if (!HxPrefs.Instance.HasKey(name)) return default;
        using var text = new StringReader(HxPrefs.Instance.GetString(name));
        return (T?)new XmlSerializer(typeof(T)).Deserialize(text);
    }
}
