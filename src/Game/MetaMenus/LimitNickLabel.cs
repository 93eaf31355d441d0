using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Keeps the name that a player types into the field on the same object short enough for a seat's plate.</summary>
public sealed class LimitNickLabel : Component
{
    public const int LongestName = 20;

    protected override void OnCreate()
    {
        Object.Require<UiInput>().CharacterLimit = LongestName;
        Object.GetInChildren<UiLabel>(includeInactive: true)!.MaxLines = 1;
    }
}
