using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Faceoff.Engine.Drawing;
using SkiaSharp;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>
/// A path that consists only of cubic curves: start, two handles, end, two handles, end, and so on. This makes it possible to blend two paths, or to bend a
/// path round a head, point by point.
/// </summary>
internal sealed partial class Outline(IReadOnlyList<Outline.Run> runs)
{
    private readonly IReadOnlyList<Run> runs = runs;

    /// <summary>The points of the first line in the path. Eyes, brows and mouths have only one line.</summary>
    public ReadOnlySpan<Vector2> Points => runs[0].Points;

    /// <summary>Reads SVG path data with the absolute commands M, C, L and Z.</summary>
    public static Outline Parse(string data)
    {
        var runs = new List<Run>();
        var points = new List<Vector2>();
        var numbers = new List<float>();
        var command = 'M';
        foreach (var match in Words().EnumerateMatches(data))
        {
            var word = data.AsSpan(match.Index, match.Length);
            if (char.IsLetter(word[0]))
            {
                if (word[0] is 'M' or 'Z') EndRun(isClosed: word[0] == 'Z');
                command = word[0];
                continue;
            }

            numbers.Add(float.Parse(word, CultureInfo.InvariantCulture));
            if (numbers.Count < (command == 'C' ? 6 : 2)) continue;
            if (command == 'L') AddLine(new(numbers[0], numbers[1]));
            else for (var i = 0; i < numbers.Count; i += 2) points.Add(new(numbers[i], numbers[i + 1]));
            numbers.Clear();
        }

        EndRun(isClosed: false);
        return new(runs);

        void AddLine(Vector2 end)
        {
            var start = points[^1];
            points.Add(Vector2.Lerp(start, end, 1f / 3f));
            points.Add(Vector2.Lerp(start, end, 2f / 3f));
            points.Add(end);
        }

        void EndRun(bool isClosed)
        {
            if (points.Count == 0) return;
            if (isClosed && Vector2.Distance(points[0], points[^1]) > 0.05f) AddLine(points[0]);
            runs.Add(new([.. points], isClosed));
            points.Clear();
        }
    }

    /// <summary>Returns a mix of this path and another, which must have the same number of curves.</summary>
    public Outline Blend(Outline other, float amount) => new(
        [.. runs.Zip(other.runs, (a, b) => a with { Points = [.. a.Points.Zip(b.Points, (p, q) => Vector2.Lerp(p, q, amount))] })]);

    /// <summary>Returns the mirror image. Reverses its points, so that the path keeps its direction, as <see cref="Blend"/> requires.</summary>
    public Outline Mirrored() => new(
        [.. runs.Reverse().Select(static run => run with { Points = [.. run.Points.Reverse().Select(static p => new Vector2(-p.X, p.Y))] })]);

    /// <summary>
    /// Returns the path bent round a turned head or body. First splits each curve in two, so that the path follows the round shape more closely.
    /// </summary>
    public Outline Wrapped(Turn turn, float above, float runOn) => new(
        [.. runs.Select(run => run with { Points = Array.ConvertAll(Halve(run.Points), point => turn.Wrap(point, above, runOn)) })]);

    /// <summary>The smallest upright rectangle round all points.</summary>
    public Box Bounds()
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var run in runs)
        {
            foreach (var point in run.Points) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        }

        return new(min, max);
    }

    public SKPath ToPath()
    {
        using var path = new SKPathBuilder();
        foreach (var (points, isClosed) in runs)
        {
            path.MoveTo(points[0].X, points[0].Y);
            for (var i = 1; i + 2 < points.Length; i += 3)
            {
                path.CubicTo(points[i].X, points[i].Y, points[i + 1].X, points[i + 1].Y, points[i + 2].X, points[i + 2].Y);
            }

            if (isClosed) path.Close();
        }

        return path.Detach();
    }

    private static Vector2[] Halve(Vector2[] points)
    {
        var halves = new List<Vector2>(points.Length * 2) { points[0] };
        for (var i = 0; i + 3 < points.Length; i += 3)
        {
            var curve = new Curve(points[i], points[i + 1], points[i + 2], points[i + 3]);
            var (first, second) = curve.Halve();
            halves.AddRange([first.B, first.C, first.D, second.B, second.C, second.D]);
        }

        return [.. halves];
    }

    [GeneratedRegex(@"[MCLZ]|-?\d*\.?\d+")]
    private static partial Regex Words();

    internal readonly record struct Run(Vector2[] Points, bool IsClosed);
}
