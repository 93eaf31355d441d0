using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Limits the length of the name that a player types into this object's input field, so that the name fits on a seat's plate.</summary>
public sealed class LimitNickLabel : Component
{
    protected override void OnCreate()
    {
        Object.Require<UiInput>().CharacterLimit = GameConstants.NICK_MAX_LENGTH;
        Object.GetInChildren<UiLabel>(includeInactive: true)!.MaxLines = 1;
    }
}
