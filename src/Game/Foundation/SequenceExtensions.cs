namespace Faceoff.GameCore.Foundation;

public static class SequenceExtensions
{
    /// <summary>Returns the same items, starting with the one at this index. A negative index counts from the end.</summary>
    public static IEnumerable<T> Rotate<T>(this ICollection<T> ar, int k)
    {
        if (k == 0 || ar.Count == 0) return ar;
        var first = (k < 0 ? k + ar.Count : k) % ar.Count;
        return ar.Skip(first).Concat(ar.Take(first));
    }
}
