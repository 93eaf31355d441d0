namespace Faceoff.GameCore.Foundation;

/// <summary>The tweens of an object's running sequence, so that all of it can be stopped at once.</summary>
public sealed class MyTweenAnimationIdKeeper
{
    private readonly List<int> _currentAnimationIdList = [];

    public int Count => _currentAnimationIdList.Count;

    /// <summary>Takes the first tween of a new sequence.</summary>
    public int FreshAdd
    {
        set
        {
            Clear();
            Add = value;
        }
    }

    /// <summary>Takes a further tween of the same sequence.</summary>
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
