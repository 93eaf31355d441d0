using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Cards;

/// <summary>A sledgehammer.</summary>
public sealed class SladgeHammerProp : ActionCardPropHelper
{
    /// <summary>The dust that flies up where the sledgehammer strikes.</summary>
    public UiParticles dustPs { get; set; } = null!;
}
