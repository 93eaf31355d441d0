/*
 * Builds two dialogs under the interface's root: one with text fields for registering and logging
 * in, and one that offers login, registration or playing as a guest. Each builder opens a board,
 * adds a Dialog that carries the state for the StateManager, and then adds the component whose
 * handlers the buttons call. The builders only lay out and connect the parts; what a click does is
 * up to those components.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>The dialogs that ask who the player is.</summary>
internal static class AccountDialogs
{
    private const float FieldWidth = 420f;

    private static readonly Vector2 Size = new(620f, 470f);
    private static readonly Vector2 ButtonSize = new(240f, 84f);

    public static ConnectDialog BuildConnect(SceneObject ui)
    {
        var root = Parts.At(ui, "Connect Dialog");
        var board = DialogParts.Open(root, MenuParts.Dialogs);
        var dialog = root.Add<Dialog>(static dialog => dialog.CurrentState = StateManager.State.DialogConnect);
        // The parts are built inside this callback because the two sides need each other: buttons
        // and fields take the component's handlers, and the component keeps the labels and panels.
        return root.Add<ConnectDialog>(connect =>
        {
            connect.thisDialog = dialog;
            connect.titleLabel = DialogParts.Frame(board, Size);
            connect.messageLabel = Parts.Label(board, "", new(0f, 138f), new(520f, 72f), 24f);
            // One panel for each step, each under a holder named after its state. Field names such
            // as "username" occur in two panels, so a name identifies a field only within its
            // holder.
            connect.registrationPanels =
            [
                Panel(ConnectDialog.State.username, "username"), Panel(ConnectDialog.State.password, "*password", "*confirmation"),
                Panel(ConnectDialog.State.displayName, "displayName"), Panel(ConnectDialog.State.login, "username", "*password"),
            ];
            Parts.Button(board, "button-call", ModalDialogInfo.OK_TEXT_KEY, new(0f, -146f), ButtonSize, connect.OnOkButton);
            DialogParts.CloseButton(board, Size, connect.OnCloseButton);

            // Those whose names begin with a star are not shown as they are typed.
            RegistrationPanel Panel(ConnectDialog.State state, params string[] lines)
            {
                var holder = Parts.At(board, state.ToString());
                var inputs = lines.Select((line, i) =>
                {
                    // A single field sits at 30. Two fields sit at 66 and 4, which leaves room for
                    // the button for a forgotten password at -60; a third would land at -58, on
                    // top of it.
                    var y = lines.Length == 1 ? 30f : 66f - i * 62f;
                    var field = Parts.Field(holder, "", new(0f, y), FieldWidth, isMasked: line[0] == '*');
                    // The star only marks the field, so it is cut from the name and the text key:
                    // "*password" gives "password" and "connectDialog.hint.password".
                    field.Object.Name = line.TrimStart('*');
                    field.CharacterLimit = state == ConnectDialog.State.displayName ? 16 : 64;
                    // Submitting a field runs the same handler as the OK button.
                    field.Submitted.Add(connect.OnOkButton);
                    return new LabelInputData(field, "connectDialog.hint." + line.TrimStart('*'));
                });
                // The query above is lazy, so the fields are created here, while it is spread into
                // the panel. Enumerating it a second time would create a second set of fields.
                var panel = new RegistrationPanel(state, holder, [.. inputs]);
                if (state == ConnectDialog.State.login) ForgottenPassword(holder, connect.OnForgotPasswordButton);
                return panel;
            }
        });
    }

    public static LoginOrRegisterDialog BuildLoginOrRegister(SceneObject ui)
    {
        var root = Parts.At(ui, "Login or Register Dialog");
        var board = DialogParts.Open(root, MenuParts.Dialogs);
        var dialog = root.Add<Dialog>(static dialog => dialog.CurrentState = StateManager.State.DialogLoginOrRegister);
        return root.Add<LoginOrRegisterDialog>(choice =>
        {
            choice.thisDialog = dialog;
            DialogParts.Frame(board, Size, "loginOrRegister.title");
            Parts.Label(board, "loginOrRegister.text", new(0f, 76f), new(520f, 130f));
            Parts.Button(board, "button-call", "loginOrRegister.button.login", new(0f, -62f), new(320f, 84f), choice.OnLoginButtonMsg);
            // The ways that are offered share the middle of the line.
            var others = Parts.At(board, "Others", new(0f, -150f));
            others.Add<UiGrid>(static grid => (grid.CellWidth, grid.Pivot) = (270f, AnchorSide.Center));
            choice.registerButton = Other("loginOrRegister.button.register", choice.OnRegisterDialog);
            Other("loginOrRegister.button.guest", choice.OnGuestButtonMsg);

            // The position is zero because the grid on the parent arranges the buttons: cells of
            // 270 around buttons of 260 leave gaps of 10.
            UiButton Other(string text, Action clicked) => Parts.Button(others, "button-plain", text, Vector2.Zero, new(260f, 64f), clicked, 30f);
        });
    }

    private static void ForgottenPassword(SceneObject holder, Action clicked) =>
        Parts.Button(holder, "button-plain", "connectDialog.login.forgotten", new(0f, -60f), new(230f, 50f), clicked, 22f);
}
