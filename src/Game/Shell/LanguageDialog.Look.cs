using System.Numerics;

namespace Faceoff.GameCore.Shell;

internal sealed class LanguageDialogLook : DialogLook<LanguageDialog>
{
    private const float Step = 210f;

    protected override StateManager.State Place => StateManager.State.DialogSettings;

    protected override Vector2 Size => new(560f, 340f);

    protected override int Depth => MenuParts.Dialogs;

    protected override void Fill(LanguageDialog dialog, SceneObject board)
    {
        Frame(board, "settings.language");
        var languages = LanguageManager.SupportedLanguages;
        dialog.icons = [.. languages.Select((language, i) =>
        {
            var place = new Vector2((i - (languages.Count - 1) / 2f) * Step, 10f);
            Parts.Title(board, "language." + language.key, place - new Vector2(0f, 88f), new(190f, 32f), 27f);
            var icon = new LanguageIconLook().Build(board, place);
            icon.Object.Name = "language_" + language.isoCode;
            return icon;
        })];
        CloseButton(board, dialog.ClosedByPlayerMsg);
    }
}
