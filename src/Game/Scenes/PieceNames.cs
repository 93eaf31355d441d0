namespace Faceoff.GameCore.Scenes;

/// <summary>
/// Names the objects of the interface after the properties that hold them: the button in <see cref="PokerActionsPanel.betOrRaiseButton"/> is called
/// "betOrRaiseButton". Tutorials and tests find the objects by these names.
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
