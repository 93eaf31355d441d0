namespace Faceoff.GameCore.Shell;

/// <summary>Shows the hands that were compared at the end of a hand.</summary>
public sealed partial class FaceoffDialog : Component
{
    /// <summary>There was nothing to compare: the hands stay hidden.</summary>
    public bool isEveryoneElseFolded { get; private set; }

    public void SetUp(bool isEveryoneElseFolded) => this.isEveryoneElseFolded = isEveryoneElseFolded;
}
