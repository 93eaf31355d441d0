/*
 * Builds the dialog in which the player picks a language: a row of framed flags, each with the
 * language's name below. The flags are created once with the dialog, and initialised with their
 * language codes when it starts to appear. BuildIcon can also be used alone, but then its caller
 * has to initialise the icon.
 */
using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>The dialog with a flag for each language.</summary>
internal static class LanguageChoice
{
    private const float Step = 210f;

    private static readonly Vector2 Size = new(560f, 340f);
    private static readonly Vector2 FlagSize = new(156f, 109f);

    public static Dialog Build(SceneObject ui)
    {
        var root = Parts.At(ui, "Language Dialog");
        var board = DialogParts.Open(root, MenuParts.Dialogs);
        DialogParts.Frame(board, Size, "settings.language");
        var icons = LanguageManager.SupportedLanguages.Select((language, i) =>
        {
            // Centres the row for any number of languages: two flags are at -105 and 105, three at
            // -210, 0 and 210.
            var place = new Vector2((i - (LanguageManager.SupportedLanguages.Count - 1) / 2f) * Step, 10f);
            var icon = BuildIcon(board, place, language.isoCode);
            var name = Parts.Title(board, "language." + language.key, place - new Vector2(0f, 88f), new(190f, 32f), 27f);
            // The array makes the query run now, and only once. Without it, no flag would exist
            // until the callback below, and each run of that callback would build another row.
            return (icon, language.isoCode);
        }).ToArray();
        var dialog = root.Add<Dialog>(static dialog => dialog.CurrentState = StateManager.State.DialogSettings);
        dialog.ScreenBase.RegisterToCallBck(TransitionStatus.TransitionIn, () =>
        {
            foreach (var (icon, isoCode) in icons) icon.Initialise(isoCode);
        });
        DialogParts.CloseButton(board, Size, dialog.ClosedByPlayerMsg);
        return dialog;
    }

    public static LanguageIcon BuildIcon(SceneObject parent, Vector2 place, string language)
    {
        var flag = Parts.Sprite(parent, "language_" + language, place, FlagSize, 1);
        var frame = Parts.Sprite(flag.Object, "frame", new(-1f, 1f), FlagSize + new Vector2(18f), 2);
        flag.Object.Name = "language_" + language;
        // The collider covers the flag but not the frame, which extends 9 units further on each
        // side.
        flag.Object.Add<BoxCollider>(static collider => collider.Size = new(FlagSize, 0f));
        flag.Object.Add<UIClickSound>();
        return flag.Object.Add<LanguageIcon>(icon => (icon.flag, icon.frame) = (flag, frame));
    }
}
