using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>The barrel, its pieces, the fire and the word for it.</summary>
public sealed class BarrelOfDynamite : PropPrefab
{
    private const int Pieces = 8;

    public override PropList propType => PropList.ExplosiveBarrel;

    protected override void Build(SceneObject root)
    {
        root.Add<UiPanel>(static panel => panel.Depth = TableParts.Props);
        var whole = Parts.At(root, "Whole");
        Parts.Hinged(whole, "explosive-barrel", default);
        Parts.Sprite(whole, "explosive-barrel-spark", new(22f, 122f), depth: 1);
        var pieces = new SceneObject[Pieces];
        for (var i = 0; i < Pieces; i++)
        {
            pieces[i] = TableParts.Panel(root, "Piece", TableParts.Effects).Object;
            Parts.Sprite(pieces[i], "explosive-barrel-piece-" + (i + 1).ToString(GameCulture.Numbers), default);
        }

        var blast = TableParts.Panel(root, "Blast", TableParts.Blasts);
        Parts.Hinged(blast.Object, "blast", default);
        var word = TableParts.Panel(root, "Word", TableParts.Instructions + 1, new(12f, 214f));
        Parts.Sprite(word.Object, "blast-word", default);
        root.Add<ExplosiveBarrelProp>(barrel =>
            (barrel.propType, barrel.whole, barrel.pieces, barrel.blast, barrel.word) = (propType, whole, pieces, blast, word));
    }
}
