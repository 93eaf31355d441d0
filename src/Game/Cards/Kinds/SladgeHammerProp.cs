using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Cards;

/// <summary>A sledgehammer.</summary>
public sealed class SladgeHammerProp : ActionCardPropHelper
{
    /// <summary>Flies up where the head strikes.</summary>
    public UiParticles dustPs { get; set; } = null!;
}
