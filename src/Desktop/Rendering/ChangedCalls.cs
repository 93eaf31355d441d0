using System.Runtime.InteropServices;
using Faceoff.Engine.Drawing;

namespace Faceoff.Desktop.Rendering;

/// <summary>The drawing calls of sharp cameras once more: for each changed area, only those triangles that show there.</summary>
internal sealed class ChangedCalls
{
    private readonly List<DrawCall> calls = [];
    private readonly List<Range> passes = [];
    private int[] indices = [];
    private int indexCount, passesPerArea;

    /// <summary>What the calls' indices count in, behind those of the whole frame.</summary>
    public ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);

    /// <summary>What one camera shows in one of the areas.</summary>
    public ReadOnlySpan<DrawCall> In(int area, int pass) => CollectionsMarshal.AsSpan(calls)[passes[area * passesPerArea + pass]];

    public void Gather(DrawList list, PictureChanges changes)
    {
        calls.Clear();
        passes.Clear();
        indexCount = 0;
        passesPerArea = list.Passes.Length;
        for (var area = 0; area < changes.AreaCount; area++)
        {
            foreach (ref readonly var pass in list.Passes)
            {
                var first = calls.Count;
                foreach (ref readonly var call in list.Calls.Slice(pass.FirstCall, pass.IsBlurred ? 0 : pass.CallCount))
                {
                    Gather(list.Indices, call, changes, area);
                }

                passes.Add(first..calls.Count);
            }
        }
    }

    private void Gather(ReadOnlySpan<int> all, in DrawCall call, PictureChanges changes, int area)
    {
        var first = indexCount;
        if (indices.Length < indexCount + call.IndexCount) Array.Resize(ref indices, (indexCount + call.IndexCount) * 2);
        for (var i = call.FirstIndex; i < call.FirstIndex + call.IndexCount; i += 3)
        {
            if (!changes.Touches(area, i)) continue;
            all.Slice(i, 3).CopyTo(indices.AsSpan(indexCount));
            indexCount += 3;
        }

        if (indexCount > first) calls.Add(call with { FirstIndex = all.Length + first, IndexCount = indexCount - first });
    }
}
