using System.Text;

namespace Faceoff.GameCore.Foundation;

public static class StringExtensions
{
    /// <summary>Two bytes for each character, the low one first.</summary>
    public static byte[] GetBytes(this string str) => Encoding.Unicode.GetBytes(str);
}
