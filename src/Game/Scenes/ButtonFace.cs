using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.Scenes;

/// <summary>What a button is for, which its colour tells the player everywhere.</summary>
public sealed record ButtonFace
{
    /// <summary>The one thing that the player is here for.</summary>
    public static readonly ButtonFace Main = new("button-raise", Parts.Ink);

    /// <summary>Agrees, or goes on.</summary>
    public static readonly ButtonFace Yes = new("button-call", Parts.Cream);

    /// <summary>Gives up, or goes back.</summary>
    public static readonly ButtonFace No = new("button-fold", Parts.Cream);

    /// <summary>Anything else.</summary>
    public static readonly ButtonFace Plain = new("button-plain", Parts.Cream);

    private ButtonFace(string sprite, Color32 ink) => (Sprite, Ink) = (sprite, ink);

    public string Sprite { get; }

    /// <summary>The colour of the words on it.</summary>
    public Color32 Ink { get; }
}
