namespace Faceoff.Engine.Art;

/// <summary>The free space on a texture page, which is filled with pictures from the top. Each picture goes to the highest free place.</summary>
internal sealed class Skyline(int pageSize)
{
    /// <summary>The lower edge of the texture page's used space. Each step ends where the next begins.</summary>
    private readonly List<(int X, int Y)> steps = [(0, 0)];

    /// <summary>Takes a free place of this size and returns its upper left corner; null if the texture page has no space for it.</summary>
    public (int X, int Y)? Take(int width, int height)
    {
        var (best, top) = (-1, pageSize - height + 1);
        for (var i = 0; i < steps.Count && steps[i].X + width <= pageSize; i++)
        {
            var y = LowestOver(i, width);
            if (y < top) (best, top) = (i, y);
        }

        if (best < 0) return null;
        var x = steps[best].X;
        Cover(best, x + width, top + height);
        return (x, top);
    }

    private int LowestOver(int step, int width)
    {
        var (lowest, end) = (0, steps[step].X + width);
        for (var i = step; i < steps.Count && steps[i].X < end; i++) lowest = Math.Max(lowest, steps[i].Y);
        return lowest;
    }

    private void Cover(int step, int end, int bottom)
    {
        var next = step + 1;
        while (next < steps.Count && steps[next].X < end) next++;
        var rest = (X: end, steps[next - 1].Y);
        var isCut = end < (next < steps.Count ? steps[next].X : pageSize);
        steps[step] = (steps[step].X, bottom);
        steps.RemoveRange(step + 1, next - step - 1);
        if (isCut) steps.Insert(step + 1, rest);
    }
}
