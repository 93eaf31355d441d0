using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The pieces of the message box for one side of the screen. Of the four groups of buttons one shows at a time.</summary>
public sealed record ModalDialogParts
{
    public required SceneObject parent { get; init; }
    public required UiLabel title { get; init; }
    public required UiLabel text { get; init; }
    public required SceneObject closeButton { get; init; }

    /// <summary>One button, which says OK.</summary>
    public required SceneObject okButtonOnly { get; init; }

    /// <summary>One button, with a text that the message gives.</summary>
    public required SceneObject okTextButtonOnly { get; init; }

    public required UiLabel okTextButtonOnlyLabel { get; init; }

    /// <summary>Two buttons, which say OK and cancel.</summary>
    public required SceneObject okCancelButtons { get; init; }

    /// <summary>Two buttons, with texts that the message gives.</summary>
    public required SceneObject okCancelTextButtons { get; init; }

    public required UiLabel okCancelTextButtons_okLabel { get; init; }
    public required UiLabel okCancelTextButtons_cancelLabel { get; init; }
}
