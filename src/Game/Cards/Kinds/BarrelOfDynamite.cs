/*
 * Builds the barrel prop out of separate groups: the whole barrel with its spark and shadow, the
 * blast, the smoke, the callout word and the flying pieces. Draw creates the groups and then hands
 * them to ExplosiveBarrelProp. Blast, smoke, word and pieces hang from the root and not from the
 * whole barrel, so they can be shown or moved without it.
 */
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>The barrel, its pieces, the fire and the callout text.</summary>
public sealed class BarrelOfDynamite : PropPrefab
{
    private const int Pieces = 8;

    public override PropList propType => PropList.ExplosiveBarrel;

    protected override void Draw(SceneObject root)
    {
        var whole = Parts.At(root, "Whole");
        Parts.Hinged(whole, "explosive-barrel", default);
        var spark = Parts.Sprite(whole, "explosive-barrel-spark", new(22f, 122f), depth: 1).Object;
        CastShadow(whole, foot: -88f, ExplosiveBarrelAnimation.Place.Y, width: 160f);
        var blast = TableParts.Panel(root, "Blast", TableParts.Blasts);
        Parts.Hinged(blast.Object, "blast", default);
        var smoke = EffectTemplates.Swarm(TableParts.Panel(root, "Smoke", TableParts.Blasts + 1).Object, "Smoke", "blast-smoke", static smoke =>
        {
            (smoke.Burst, smoke.Radius, smoke.Life, smoke.Speed) = (9, 30f, new(0.8f, 1.2f), new(900f, 1400f));
            // Keep the smoke away from the pot.
            smoke.Direction = new(-40f, 220f);
            (smoke.Growth, smoke.Glide, smoke.Pull, smoke.Spin) = (new(60f, 96f), 0.01f, new(0f, 260f), 40f);
        });
        var word = TableParts.Panel(root, "Word", TableParts.Explanations, new(12f, 214f));
        Parts.Sprite(word.Object, "blast-word", default);
        root.Add<ExplosiveBarrelProp>(barrel =>
        {
            (barrel.whole, barrel.spark, barrel.blast, barrel.smoke, barrel.word) = (whole, spark, blast, smoke, word);
            // Pieces must match the numbered pictures, as each index picks its own.
            barrel.pieces = [.. Enumerable.Range(0, Pieces).Select(number => Piece(root, number))];
        });
    }

    private static Splinter Piece(SceneObject root, int number)
    {
        var place = TableParts.Panel(root, "Piece", TableParts.Effects).Object;
        var trail = Parts.Hinged(place, "blast-trail", default).Object.Parent!;
        var wood = Parts.Sprite(place, "explosive-barrel-piece-" + (number + 1).ToString(GameCulture.Numbers), default, depth: 1).Object;
        // Picture names count from 1, the index from 0. The angles lie an eighth of a turn apart:
        // piece 0 gets 0.3 / 8 of a turn, or 13.5 degrees, and piece 1 gets 58.5. The last value
        // changes sign from one piece to the next.
        return new(place, trail, wood, MathF.Tau * (number + 0.3f) / Pieces, number % 2 == 0 ? 7f : -6f);
    }
}
