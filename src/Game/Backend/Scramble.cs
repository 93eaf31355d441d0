using System.Security.Cryptography;
using System.Text;

namespace Faceoff.GameCore.Backend;

/// <summary>How a number of the preferences is disguised: by an offset and a factor of its own on each machine.</summary>
internal readonly record struct Scramble(int Salt, int Multiplier)
{
    /// <param name="name">What the number is kept under.</param>
    public static Scramble Of(string name)
    {
        var mix = SHA256.HashData(Encoding.UTF8.GetBytes(MachineSettings.Instance.Scramble + name));
        return new(1000 + BitConverter.ToUInt16(mix, 0), 3 + mix[2]);
    }

    public long Do(long value) => Salt + value * Multiplier;

    public long Undo(long number) => (number - Salt) / Multiplier;
}
