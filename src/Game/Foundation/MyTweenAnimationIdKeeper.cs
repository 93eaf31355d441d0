namespace Faceoff.GameCore.Foundation;

/// <summary>The ids of the tweens in an object's running sequence, with which the whole sequence can be stopped at once.</summary>
public sealed class MyTweenAnimationIdKeeper
{
    private readonly List<int> _currentAnimationIdList = [];

    public int Count => _currentAnimationIdList.Count;

    /// <summary>Set this to the id of a new sequence's first tween. Removes the old ids.</summary>
    public int FreshAdd
    {
        set
        {
            Clear();
            Add = value;
        }
    }

    /// <summary>Set this to a tween's id to add the tween to the sequence.</summary>
    public int Add
    {
        set => _currentAnimationIdList.Add(value);
    }

    public int this[int index]
    {
        get => _currentAnimationIdList[index];
        set => _currentAnimationIdList[index] = value;
    }

    public void Clear() => _currentAnimationIdList.Clear();

    public int[] ToArray() => _currentAnimationIdList.ToArray();
}
