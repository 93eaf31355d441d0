/*
 * Builds the parts of the connect dialog and hands them to the ConnectDialog component, which runs
 * the log-in and registration steps. Fill makes one panel for each State, and the dialog's
 * StateSwitch later activates the matching one and sets the title and message keys. That is why
 * both labels start without a text here.
 */
using System.Numerics;

namespace Faceoff.GameCore.Shell;

internal sealed class ConnectDialogLook : DialogLook<ConnectDialog>
{
    private const float FieldWidth = 420f;

    protected override StateManager.State Place => StateManager.State.DialogConnect;

    protected override Vector2 Size => new(620f, 470f);

    protected override int Depth => MenuParts.DialogsOverBar;

    protected override void Fill(ConnectDialog dialog, SceneObject board)
    {
        dialog.thisDialog = dialog.Object.Require<Dialog>();
        dialog.titleLabel = Frame(board);
        dialog.messageLabel = Parts.Label(board, "", new(0f, 138f), new(520f, 72f), 24f);
        // StateSwitch finds a panel by its state, not by its position here. A state without a
        // panel would leave the previous panel as the current one.
        dialog.registrationPanels =
        [
            Panel(ConnectDialog.State.username, "username"), Panel(ConnectDialog.State.password, "*password", "*confirmation"),
            Panel(ConnectDialog.State.displayName, "displayName"), Panel(ConnectDialog.State.login, "username", "*password"),
        ];
        Button(board, ButtonFace.Yes, ModalDialogInfo.OK_TEXT_KEY, new(0f, -146f), dialog.OnOkButton);
        CloseButton(board, dialog.OnCloseButton);

        // Builds one input field for each name. A star before the name marks a password.
        RegistrationPanel Panel(ConnectDialog.State state, params string[] lines)
        {
            var holder = Parts.At(board, state.ToString());
            var inputs = lines.Select((line, i) =>
            {
                // A lone field sits at 30. Two fields sit at 66 and 4, which leaves room for the
                // button at -60 in the log-in panel.
                var y = lines.Length == 1 ? 30f : 66f - i * 62f;
                var field = Parts.Field(holder, "", new(0f, y), FieldWidth, isMasked: line[0] == '*');
                field.Object.Name = line.TrimStart('*');
                field.CharacterLimit = state == ConnectDialog.State.displayName ? GameConstants.NICK_MAX_LENGTH : 64;
                // Submitting a field does the same as the OK button; OnOkButton ignores it while a
                // request is running.
                field.Submitted.Add(dialog.OnOkButton);
                return new LabelInputData(field, "connectDialog.hint." + line.TrimStart('*'));
            });
            var panel = new RegistrationPanel(state, holder, [.. inputs]);
            if (state == ConnectDialog.State.login) ForgottenPassword(holder, dialog.OnForgotPasswordButton);
            return panel;
        }
    }

    private static void ForgottenPassword(SceneObject holder, Action clicked) =>
        Parts.Button(holder, ButtonFace.Plain, "connectDialog.login.forgotten", new(0f, -60f), new(230f, 50f), clicked, 22f);
}
