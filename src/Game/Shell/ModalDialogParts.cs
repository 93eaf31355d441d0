using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The parts of the message box in one layout. Only one of the four groups of buttons is shown at a time.</summary>
public sealed record ModalDialogParts
{
    public required SceneObject parent { get; init; }
    public required UiLabel title { get; init; }
    public required UiLabel text { get; init; }
    public required SceneObject closeButton { get; init; }

    /// <summary>One button, labelled "OK".</summary>
    public required SceneObject okButtonOnly { get; init; }

    /// <summary>One button, with a label that the message provides.</summary>
    public required SceneObject okTextButtonOnly { get; init; }

    public required UiLabel okTextButtonOnlyLabel { get; init; }

    /// <summary>Two buttons, labelled "OK" and "Cancel".</summary>
    public required SceneObject okCancelButtons { get; init; }

    /// <summary>Two buttons, with labels that the message provides.</summary>
    public required SceneObject okCancelTextButtons { get; init; }

    public required UiLabel okCancelTextButtons_okLabel { get; init; }
    public required UiLabel okCancelTextButtons_cancelLabel { get; init; }
}
