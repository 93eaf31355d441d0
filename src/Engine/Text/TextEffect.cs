namespace Faceoff.Engine.Text;

/// <summary>What a label draws behind its letters.</summary>
public enum TextEffect
{
    None,

    /// <summary>The letters again, further right and down.</summary>
    Shadow,

    /// <summary>An even line round the letters.</summary>
    Outline,
}
