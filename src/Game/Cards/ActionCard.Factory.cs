namespace Faceoff.GameCore.Cards;

/// <content>Creates action cards by their kind.</content>
public abstract partial class ActionCard
{
    /// <summary>The class of each kind of action card.</summary>
    private static readonly Type[] Kinds = Array.ConvertAll(
        Enum.GetValues<CardType>()[..(int)CardType.MAX], static kind => typeof(ActionCard).Assembly.GetType($"{typeof(ActionCard).Namespace}.{kind}", throwOnError: true)!);

    /// <summary>Returns a new card of this kind, without an owner; null if there is no such kind.</summary>
    public static ActionCard? CreateCard(CardType actionCardByteCode)
    {
        if (actionCardByteCode >= CardType.MAX)
        {
            HxDebug.LogError("Do not know how to deserialize action card byte code " + actionCardByteCode);
            return null;
        }

        return (ActionCard)Activator.CreateInstance(Kinds[(int)actionCardByteCode])!;
    }

    /// <summary>Whether this kind of card is deployed face down.</summary>
    public static bool IsSecret(CardType kind) => Kinds[(int)kind].IsSubclassOf(typeof(SecretCard));

    public static ActionCard? CreateCardFromByte(byte b) => CreateCard((CardType)b);
}
