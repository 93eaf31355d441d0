using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Limits the name that a player types into this object's field, so that it fits on a seat's plate.</summary>
public sealed class LimitNickLabel : Component
{
    protected override void OnCreate()
    {
        Object.Require<UiInput>().CharacterLimit = GameConstants.NICK_MAX_LENGTH;
        Object.GetInChildren<UiLabel>(includeInactive: true)!.MaxLines = 1;
    }
}
