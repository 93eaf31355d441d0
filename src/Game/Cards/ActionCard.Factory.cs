namespace Faceoff.GameCore.Cards;

public abstract partial class ActionCard
{
    /// <summary>The class of each kind; none for those that are still to come.</summary>
    private static readonly Type?[] Kinds = Array.ConvertAll(Enum.GetValues<CardType>()[..(int)CardType.MAX], static kind =>
        typeof(ActionCard).Assembly.GetType($"{typeof(ActionCard).Namespace}.{kind}") is { IsAbstract: false } type ? type : null);

    /// <summary>A new card of this kind, which nobody owns; none when there is no such kind.</summary>
    public static ActionCard? CreateCard(CardType actionCardByteCode)
    {
        if (actionCardByteCode >= CardType.MAX)
        {
            HxDebug.LogError("Do not know how to deserialize action card byte code " + actionCardByteCode);
            return null;
        }

        return Kinds[(int)actionCardByteCode] is { } type
            ? (ActionCard)Activator.CreateInstance(type)!
            : new CardToCome(actionCardByteCode);
    }

    /// <summary>Whether the kind is laid down hidden.</summary>
    public static bool IsSecret(CardType kind) => Kinds[(int)kind]?.IsSubclassOf(typeof(SecretCard)) ?? false;

    public static ActionCard? CreateCardFromByte(byte b) => CreateCard((CardType)b);
}
