using System.Globalization;
using System.Runtime.InteropServices;
using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.Foundation;

/// <summary>Helpers with files and pictures, for those who work on the game.</summary>
public static class EditorExtensionsSupport
{
    /// <summary>A path at which there is no file yet: this one, or the same with a number in brackets.</summary>
    public static string AppendFileNumberIfExists(string path)
    {
        if (!File.Exists(path)) return path;
        var (folder, name, ending) = (Path.GetDirectoryName(path) ?? "", Path.GetFileNameWithoutExtension(path), Path.GetExtension(path));
        var number = 0;
        if (name.EndsWith(')') && name.LastIndexOf('(') is >= 0 and var bracket &&
            int.TryParse(name[(bracket + 1)..^1], NumberStyles.None, GameCulture.Numbers, out number))
        {
            name = name[..bracket];
        }

        do
        {
            path = Path.Combine(folder, string.Create(GameCulture.Numbers, $"{name}({++number}){ending}"));
        }
        while (File.Exists(path));

        return path;
    }

    /// <summary>A picture of one colour.</summary>
    public static Surface MakeTexture(int width, int height, Color32 color)
    {
        var texture = new Surface(width, height);
        FillTexture(texture, color);
        return texture;
    }

    /// <summary>Paints a picture over with one colour.</summary>
    public static void FillTexture(Surface texture, Color32 color)
    {
        // Pictures keep their colours multiplied by the alpha.
        ReadOnlySpan<byte> pixel = [Seen(color.R), Seen(color.G), Seen(color.B), color.A];
        MemoryMarshal.Cast<byte, int>(texture.Pixels.AsSpan()).Fill(MemoryMarshal.Read<int>(pixel));
        texture.MarkChanged();

        byte Seen(byte channel) => (byte)(channel * color.A / 255);
    }

    /// <summary>All files below a folder, its own first. What may not be read is passed over.</summary>
    public static IEnumerable<string> WalkDirectoryTree(string root)
    {
        string[] files, folders;
        try
        {
            (files, folders) = (Directory.GetFiles(root), Directory.GetDirectories(root));
        }
        catch (UnauthorizedAccessException)
        {
            yield break;
        }
        catch (DirectoryNotFoundException exception)
        {
            HxDebug.Log(exception.Message);
            yield break;
        }

        foreach (var file in files) yield return file;
        foreach (var file in folders.SelectMany(WalkDirectoryTree)) yield return file;
    }
}
