using Faceoff.Engine.Input;

namespace Faceoff.GameCore.TableView;

/// <summary>Contracts a fan of cards when the player clicks the object that has this component.</summary>
public sealed class CardsFanContractor : Component, IClickHandler
{
    public CardsFan fan { get; set; } = null!;

    public void OnClick() => fan.Contract();
}
