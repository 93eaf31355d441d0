namespace Faceoff.GameCore.TableView;

/// <summary>Shows a playing card.</summary>
public class CardView : CardViewBase
{
    /// <summary>Whether the nails are shown that hold a frozen card of the board.</summary>
    public bool IsNailed { get; private set; }

    public virtual void Freeze(bool frozen) => IsNailed = frozen;
}
