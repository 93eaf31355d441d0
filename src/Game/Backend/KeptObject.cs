using System.Text.Json;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// An object that must not be lost, even if the game is killed. It is stored encrypted in a file of its own, which stays when the player logs out.
/// </summary>
/// <param name="name">The name of the file, and of the entry in the file.</param>
internal sealed class KeptObject<T>(string name)
    where T : class, new()
{
    /// <summary>The object that the last run of the game has stored, or a new one.</summary>
    public T Value => field ??= Load();

    private KeyValueFile File => field ??= new(Path.Combine(OnlineServices.Instance.Folder, name + ".json"));

    public void Save()
    {
        File.Set(name, HxEncryption.Encrypt(JsonSerializer.Serialize(Value)));
        File.Save();
    }

    private T Load()
    {
        var text = HxEncryption.DecryptOrEmpty(File.GetString(name, ""));
        if (text.Length == 0) return new();
        try
        {
            return JsonSerializer.Deserialize<T>(text) ?? new();
        }
        catch (JsonException)
        {
            // Decryption with a wrong pass phrase may return nonsense, which can't be read as JSON.
            HxDebug.LogErrorSF("What was kept as {0} cannot be read", name);
            return new();
        }
    }
}
