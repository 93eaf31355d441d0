namespace Faceoff.GameCore.Cards;

/// <content>Makes the cards of each kind.</content>
public abstract partial class ActionCard
{
    /// <summary>The class of each kind.</summary>
    private static readonly Type[] Kinds = Array.ConvertAll(
        Enum.GetValues<CardType>()[..(int)CardType.MAX], static kind => typeof(ActionCard).Assembly.GetType($"{typeof(ActionCard).Namespace}.{kind}", throwOnError: true)!);

    /// <summary>A new card of this kind, which nobody owns; none when there is no such kind.</summary>
    public static ActionCard? CreateCard(CardType actionCardByteCode)
    {
        if (actionCardByteCode >= CardType.MAX)
        {
            HxDebug.LogError("Do not know how to deserialize action card byte code " + actionCardByteCode);
            return null;
        }

        return (ActionCard)Activator.CreateInstance(Kinds[(int)actionCardByteCode])!;
    }

    /// <summary>Whether the kind is laid down hidden.</summary>
    public static bool IsSecret(CardType kind) => Kinds[(int)kind].IsSubclassOf(typeof(SecretCard));

    public static ActionCard? CreateCardFromByte(byte b) => CreateCard((CardType)b);
}
