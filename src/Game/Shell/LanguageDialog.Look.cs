/*
 * Builds the language dialog with one icon for each supported language, in a centred row. The
 * icons go to the dialog in the order of LanguageManager.SupportedLanguages.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

internal sealed class LanguageDialogLook : DialogLook<LanguageDialog>
{
    /// <summary>
    /// The titles below the icons are 190 wide, so this step leaves a gap of 20 between neighbours;
    /// a wider title needs a larger step.
    /// </summary>
    private const float Step = 210f;

    protected override StateManager.State Place => StateManager.State.DialogSettings;

    protected override Vector2 Size => new(560f, 340f);

    protected override int Depth => MenuParts.Dialogs;

    protected override void Fill(LanguageDialog dialog, SceneObject board)
    {
        Frame(board, "settings.language");
        var row = Parts.At(board, "Languages", new(0f, 10f)).Add<UiGrid>(static row => (row.CellWidth, row.Pivot) = (Step, AnchorSide.Center));
        dialog.icons = [.. LanguageManager.SupportedLanguages.Select(language =>
        {
            var icon = new LanguageIconLook().Build(row.Object);
            icon.Object.Name = "language_" + language.isoCode;
            Parts.Title(icon.Object, "language." + language.key, new(0f, -88f), new(190f, 32f), 27f);
            return icon;
        })];
        CloseButton(board, dialog.ClosedByPlayerMsg);
    }
}
