/*
 * Spawns a pooled deck icon for each card type below MAX, with English set on the client only, and
 * lays them out in rows of nine.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the icons of all action cards, as in the deck.</summary>
public sealed class DeckCards : Exhibit
{
    private const int Columns = 9;

    protected override void Build(UiRoot root)
    {
        LanguageManager.SetLanguage("English", changeLanguageOnServer: false);
        Parts.Sprite(root.Object, "panel-board", default, new(1400f, 800f), -20);
        for (var kind = 0; kind < (int)CardType.MAX; kind++)
        {
            var icon = (DeckViewerActionCardIcon)Pool.Get(DeckStrip.Icon, (int)CardType.MAX).Spawn(root.Object);
            icon.Object.SetLayerOfAll(Layer.UI);
            // Column 4 is the middle of the nine, so x runs from -540 to 540. Kind 10 is in column
            // 1 of row 1, at (-405, 135).
            icon.Object.LocalPosition = new(((kind % Columns) - 4f) * 135f, 270f - (kind / Columns * 135f), 0f);
            icon.Object.LocalScale = new(1.3f);
            icon.SetupIcon(ActionCard.CreateCard((CardType)kind)!);
            icon.SetDepth(2);
        }
    }
}
