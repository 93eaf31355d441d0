namespace Faceoff.GameCore.Scenes;

/// <summary>
/// Gives each piece of the interface the name of the member that holds it, as lessons point at pieces by name, and tests tap them. So the button
/// that <see cref="PokerActionsPanel.betOrRaiseButton"/> holds is called "betOrRaiseButton".
/// </summary>
internal static class PieceNames
{
    public static void Give(object holder)
    {
        foreach (var member in holder.GetType().GetProperties())
        {
            if (member.SetMethod is not { IsPublic: true } || !CanHoldPiece(member.PropertyType)) continue;
            var piece = member.GetValue(holder) is var held && held is Component component ? component.Object : held as SceneObject;
            if (piece is not null && piece != (holder as Component)?.Object) piece.Name = member.Name;
        }
    }

    private static bool CanHoldPiece(Type type) => type == typeof(SceneObject) || type.IsSubclassOf(typeof(Component));
}
