using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.Scenes;

/// <summary>The purpose of a button. It decides the button's colour, and in a dialog also which key presses the button.</summary>
public sealed record ButtonFace
{
    /// <summary>The most important button on a screen.</summary>
    public static readonly ButtonFace Main = new("button-raise", Parts.Ink, KeyRole.GoOn);

    /// <summary>A button that agrees or continues.</summary>
    public static readonly ButtonFace Yes = new("button-call", Parts.Cream, KeyRole.GoOn);

    /// <summary>A button that refuses, gives up or goes back.</summary>
    public static readonly ButtonFace No = new("button-fold", Parts.Cream, KeyRole.Decline);

    /// <summary>A button that neither agrees nor refuses, such as a link.</summary>
    public static readonly ButtonFace Plain = new("button-plain", Parts.Cream, KeyRole.None);

    private ButtonFace(string sprite, Color32 ink, KeyRole role) => (Sprite, Ink, KeyRole) = (sprite, ink, role);

    public string Sprite { get; }

    /// <summary>The colour of the button's label.</summary>
    public Color32 Ink { get; }

    /// <summary>The key that presses a button of this kind, if the dialog has only one such button.</summary>
    public KeyRole KeyRole { get; }
}
