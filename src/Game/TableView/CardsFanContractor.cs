using Faceoff.Engine.Input;

namespace Faceoff.GameCore.TableView;

/// <summary>A click on its object puts a fan's cards together again.</summary>
public sealed class CardsFanContractor : Component, IClickHandler
{
    public CardsFan fan { get; set; } = null!;

    public void OnClick() => fan.Contract();
}
