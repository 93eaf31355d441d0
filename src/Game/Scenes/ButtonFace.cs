using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.Scenes;

/// <summary>What a button is for. Its colour tells the player, and in a window the kind also decides which key presses it.</summary>
public sealed record ButtonFace
{
    /// <summary>The main thing to do on a screen.</summary>
    public static readonly ButtonFace Main = new("button-raise", Parts.Ink, KeyRole.GoOn);

    /// <summary>Agrees, or goes on.</summary>
    public static readonly ButtonFace Yes = new("button-call", Parts.Cream, KeyRole.GoOn);

    /// <summary>Gives up, or goes back.</summary>
    public static readonly ButtonFace No = new("button-fold", Parts.Cream, KeyRole.Decline);

    /// <summary>Anything else.</summary>
    public static readonly ButtonFace Plain = new("button-plain", Parts.Cream, KeyRole.None);

    private ButtonFace(string sprite, Color32 ink, KeyRole role) => (Sprite, Ink, KeyRole) = (sprite, ink, role);

    public string Sprite { get; }

    /// <summary>The colour of the words on it.</summary>
    public Color32 Ink { get; }

    /// <summary>The key that presses a button of this kind, if the window has only one.</summary>
    public KeyRole KeyRole { get; }
}
