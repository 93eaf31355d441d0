namespace Holdem;

/// <summary>Hands out its items in random order, each once, and then starts over.</summary>
public class ShuffleBag<T>
{
    /// <summary>The items; those up to <see cref="currentPosition"/> are still to come in this round.</summary>
    protected readonly List<T> data;

    protected int currentPosition = -1;

    public ShuffleBag(int initCapacity) => data = new(initCapacity);

    public int Capacity => data.Capacity;

    public T[] Items => [.. data];

    /// <summary>The last item that is still to come in this round.</summary>
    public int Position => currentPosition;

    public int Size => data.Count;

    /// <summary>Puts an item in several times, which makes it come that often, and starts a new round.</summary>
    public void Add(T item, int amount)
    {
        for (var i = 0; i < amount; i++) data.Add(item);
        currentPosition = Size - 1;
    }

    public void AddAll(T[] items)
    {
        foreach (var item in items) Add(item, 1);
    }

    /// <summary>Takes out every copy of an item and starts a new round.</summary>
    public void Remove(T item)
    {
        data.RemoveAll(other => EqualityComparer<T>.Default.Equals(other, item));
        currentPosition = Size - 1;
    }

    public T Next(int randomNum)
    {
        if (currentPosition < 1)
        {
            currentPosition = Size - 1;
            return data[0];
        }

        (data[randomNum], data[currentPosition]) = (data[currentPosition], data[randomNum]);
        return data[currentPosition--];
    }
}
