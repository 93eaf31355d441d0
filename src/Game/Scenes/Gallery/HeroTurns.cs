/*
 * Spreads the heroes over six pages, with three heroes to a page and one row of six angles for
 * each.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: heroes from six angles.</summary>
public sealed class HeroTurns(int page) : HeroExhibit
{
    private const int Rows = 3;

    /// <summary>
    /// Lets Exhibit.All create the class and read its Pages.
    /// </summary>
    public HeroTurns()
        : this(0)
    {
    }

    public override string Name => $"HeroTurns{page + 1}";

    protected override IEnumerable<Exhibit> Pages => Enumerable.Range(0, 6).Select(static page => new HeroTurns(page));

    protected override void Show(UiRoot root)
    {
        float[] turns = [-90f, -60f, -30f, 30f, 60f, 90f];
        for (var row = 0; row < Rows; row++)
        {
            // Page 1 starts with hero 3 (1 * 3 + 0). Numbers above MAX are held at MAX, the
            // dealer, so no index is out of range.
            var hero = (byte)Math.Min(page * Rows + row, (int)Hero.MAX);
            for (var i = 0; i < turns.Length; i++)
            {
                var bust = AddSeat(root, hero, new(i * 220f - 550f, 225f - row * 240f), "", 0.95f);
                bust.Object.LocalAngles = new(0f, 180f - turns[i], 0f);
            }
        }
    }
}
