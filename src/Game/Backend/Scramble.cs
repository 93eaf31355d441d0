using System.Security.Cryptography;
using System.Text;

namespace Faceoff.GameCore.Backend;

/// <summary>Hides a stored number behind an offset and a factor, which are different for each machine and name.</summary>
internal readonly record struct Scramble(int Salt, int Multiplier)
{
    /// <param name="name">The name under which the number is stored.</param>
    public static Scramble Of(string name)
    {
        var mix = SHA256.HashData(Encoding.UTF8.GetBytes(MachineSettings.Instance.Scramble + name));
        return new(1000 + BitConverter.ToUInt16(mix, 0), 3 + mix[2]);
    }

    public long Do(long value) => Salt + value * Multiplier;

    public long Undo(long number) => (number - Salt) / Multiplier;
}
