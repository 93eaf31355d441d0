using System.IO.Compression;
using System.Text;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Art;

/// <summary>Stores finished pictures in files, so that the next run needn't draw them again. A damaged or outdated file is ignored.</summary>
internal static class PixelCache
{
    /// <summary>The picture files' version. Change it whenever art is drawn differently.</summary>
    private const string Format = "art 1";

    private const int MaxSide = 16384;

    /// <summary>Whether the file exists and is up to date.</summary>
    public static bool Holds(string file, string fingerprint)
    {
        try
        {
            if (!File.Exists(file)) return false;
            using var reader = new BinaryReader(File.OpenRead(file), Encoding.UTF8);
            return IsCurrent(reader, fingerprint);
        }
        catch (Exception exception) when (exception is IOException or FormatException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Returns the picture files whose paths begin with the given text.</summary>
    public static string[] Find(string start)
    {
        try
        {
            return Directory.GetFiles(Path.GetDirectoryName(start)!, Path.GetFileName(start) + "*");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    public static Surface? Read(string file, string fingerprint)
    {
        try
        {
            if (!File.Exists(file)) return null;
            using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(file)), Encoding.UTF8);
            if (!IsCurrent(reader, fingerprint)) return null;
            var (width, height) = (reader.ReadInt32(), reader.ReadInt32());
            if (width is <= 0 or > MaxSide || height is <= 0 or > MaxSide) return null;
            var picture = new Surface(width, height);
            using var unpacked = new ZLibStream(reader.BaseStream, CompressionMode.Decompress);
            unpacked.ReadExactly(picture.Pixels);
            // Read beyond the last pixel: the stream compares the check sum only then.
            if (unpacked.ReadByte() >= 0) return null;
            NoteUse(file);
            return picture;
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or FormatException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>If the files exceed this limit, deletes the half that has not been used for longest.</summary>
    public static void Trim(string folder, long maxBytes)
    {
        try
        {
            var files = new DirectoryInfo(folder).GetFiles("*", SearchOption.AllDirectories);
            if (files.Sum(static file => file.Length) <= maxBytes) return;
            foreach (var file in files.OrderBy(static file => file.LastWriteTimeUtc).Take(files.Length / 2)) file.Delete();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Ignore the error: the folder doesn't exist yet, or another run of the game is deleting the files.
        }
    }

    /// <summary>Writes to a temporary file and renames it, so that another run never reads half a picture.</summary>
    public static void Write(string file, string fingerprint, Surface picture)
    {
        var aside = $"{file}.{Guid.NewGuid():N}";
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using (var writer = new BinaryWriter(File.Create(aside), Encoding.UTF8))
        {
            writer.Write(Format);
            writer.Write(fingerprint);
            writer.Write(picture.Width);
            writer.Write(picture.Height);
            writer.Flush();
            using var packed = new ZLibStream(writer.BaseStream, CompressionLevel.Fastest, leaveOpen: true);
            packed.Write(picture.Pixels);
        }

        try
        {
            File.Move(aside, file, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException && File.Exists(file))
        {
            // Another run has just written this picture and has it open, so Windows can't replace it: delete the temporary file.
            File.Delete(aside);
        }
    }

    /// <summary>Sets a picture file's date of use for <see cref="Trim"/>, at most once a day.</summary>
    private static void NoteUse(string file)
    {
        if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) < TimeSpan.FromDays(1)) return;
        try
        {
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // If the file's date can't be set, the file is at worst deleted too early.
        }
    }

    private static bool IsCurrent(BinaryReader reader, string fingerprint) => reader.ReadString() == Format && reader.ReadString() == fingerprint;
}
