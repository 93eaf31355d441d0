using System.Globalization;
using System.Runtime.InteropServices;
using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.Foundation;

/// <summary>Helpers for files and pictures.</summary>
public static class EditorExtensionsSupport
{
    /// <summary>Returns this path if there is no such file yet; otherwise the same path with a number in brackets.</summary>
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
        // Multiply the colour by its alpha, as in all pictures.
        ReadOnlySpan<byte> pixel = [Seen(color.R), Seen(color.G), Seen(color.B), color.A];
        MemoryMarshal.Cast<byte, int>(texture.Pixels.AsSpan()).Fill(MemoryMarshal.Read<int>(pixel));
        texture.MarkChanged();

        byte Seen(byte channel) => (byte)(channel * color.A / 255);
    }

    /// <summary>Returns all files in a folder, then those in its subfolders. Skips folders that may not be read.</summary>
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
