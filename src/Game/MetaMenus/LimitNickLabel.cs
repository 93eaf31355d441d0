using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Keeps the name that a player types into the field on the same object short enough for a seat's plate.</summary>
public sealed class LimitNickLabel : Component
{
    protected override void OnCreate()
    {
        Object.Require<UiInput>().CharacterLimit = GameConstants.NICK_MAX_LENGTH;
        Object.GetInChildren<UiLabel>(includeInactive: true)!.MaxLines = 1;
    }
}
