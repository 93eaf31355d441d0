using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Utils.EnumHelpers;

/// <summary>The names of a room's properties.</summary>
public sealed class RoomEnumHelper
{
    public readonly EnumSubElement TableNumber = new(0, "TableNumber");
    public readonly EnumSubElement Script = new(1, "Script");
    public readonly EnumSubElement CreationTime = new(2, "CreationTime");
    public readonly EnumSubElement IsWaitingForPlayers = new(3, ListedRoom.IsWaitingForPlayers);
    public readonly EnumSubElement InitialTableSetup = new(4, "InitialTableSetup");
    public readonly EnumSubElement ActorIdWithHeroSelectionOrderedListAsOnMC = new(5, RoomProperty.SeatList);

    /// <summary>BotBuyIns, BotNames and DealerPos are no properties of their own, but entries of <see cref="InitialTableSetup"/>.</summary>
    public readonly EnumSubElement BotBuyIns = new(6, "BotBuyIns");

    public readonly EnumSubElement BotNames = new(7, "BotNames");
    public readonly EnumSubElement Seed = new(8, "Seed");
    public readonly EnumSubElement DealerPos = new(9, "DealerPos");
    public readonly EnumSubElement PokerStage = new(10, "PokerStage");
    public readonly EnumSubElement GameStateID = new(11, "GameStateID");

    /// <summary>A tournament's last table state, with which the game goes on if all players were disconnected.</summary>
    public readonly EnumSubElement TableState = new(12, "TableState");

    public readonly EnumSubElement HandsPaid = new(13, RoomProperty.HandsPaid);
}
