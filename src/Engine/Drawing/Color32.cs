using System.Globalization;
using System.Runtime.InteropServices;

namespace Faceoff.Engine.Drawing;

/// <summary>A colour with eight bits per channel, not multiplied by its alpha.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color32 White = new(255, 255, 255);
    public static readonly Color32 Black = new(0, 0, 0);
    public static readonly Color32 Clear = new(255, 255, 255, 0);

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without a leading "#".</summary>
    public static Color32 Parse(ReadOnlySpan<char> hex) =>
        TryParse(hex, out var color) ? color : throw new FormatException($"'{hex}' is no colour");

    public static bool TryParse(ReadOnlySpan<char> hex, out Color32 color)
    {
        hex = hex.TrimStart('#');
        color = White;
        if (hex.Length is not (6 or 8) || !uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var v)) return false;
        if (hex.Length == 6) v = (v << 8) | 0xFF;
        color = new((byte)(v >> 24), (byte)(v >> 16), (byte)(v >> 8), (byte)v);
        return true;
    }

    /// <summary>Tints one colour with another: multiplies their channels.</summary>
    public static Color32 operator *(Color32 a, Color32 b) =>
        new((byte)(a.R * b.R / 255), (byte)(a.G * b.G / 255), (byte)(a.B * b.B / 255), (byte)(a.A * b.A / 255));

    public Color32 WithAlpha(float alpha) => this with { A = Channel(alpha * 255f) };

    public static Color32 Lerp(Color32 a, Color32 b, float t) => new(
        Channel(a.R + (b.R - a.R) * t), Channel(a.G + (b.G - a.G) * t), Channel(a.B + (b.B - a.B) * t), Channel(a.A + (b.A - a.A) * t));

    /// <summary>Returns the colour multiplied by its alpha, as vertices need it.</summary>
    public Color32 Premultiplied()
    {
        var a = A / 255f;
        return new(Channel(R * a), Channel(G * a), Channel(B * a), Channel(a * 255f));
    }

    private static byte Channel(float value) => (byte)Math.Clamp(value + 0.5f, 0f, 255f);
}
