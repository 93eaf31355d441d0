namespace Holdem;

/// <summary>A bag that returns its items in random order, each once, and then begins another round.</summary>
public class ShuffleBag<T>
{
    /// <summary>All items; those after <see cref="currentPosition"/> are already drawn in this round.</summary>
    protected readonly List<T> data;

    protected int currentPosition = -1;

    public ShuffleBag(int initCapacity) => data = new(initCapacity);

    public int Capacity => data.Capacity;

    public T[] Items => [.. data];

    /// <summary>The index of the last item that is still in the bag. Drawn items are moved behind it.</summary>
    public int Position => currentPosition;

    public int Size => data.Count;

    /// <summary>Puts copies of an item into the bag, and puts all drawn items back.</summary>
    public void Add(T item, int amount)
    {
        for (var i = 0; i < amount; i++) data.Add(item);
        currentPosition = Size - 1;
    }

    public void AddAll(T[] items)
    {
        foreach (var item in items) Add(item, 1);
    }

    /// <summary>Removes all copies of an item from the bag, and puts all other drawn items back.</summary>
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
