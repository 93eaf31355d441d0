#pragma warning disable IDE0005 // Not every folder has types that others need yet.
global using Faceoff.Engine;
global using Faceoff.GameCore.Animation;
global using Faceoff.GameCore.Backend;
global using Faceoff.GameCore.Cards;
global using Faceoff.GameCore.Economy;
global using Faceoff.GameCore.Foundation;
global using Faceoff.GameCore.GameFlow;
global using Faceoff.GameCore.MetaMenus;
global using Faceoff.GameCore.Multiplayer;
global using Faceoff.GameCore.Scenes;
global using Faceoff.GameCore.Shell;
global using Faceoff.GameCore.Sound;
global using Faceoff.GameCore.TableOverlays;
global using Faceoff.GameCore.TableView;
global using Faceoff.GameCore.Tutorial;
global using Faceoff.GameCore.UiToolkit;
global using Holdem;

// The folders of the game, so that each can be imported above before its first type is there.
namespace Faceoff.GameCore
{
    namespace Animation { }

    namespace Backend { }

    namespace Cards { }

    namespace Economy { }

    namespace Foundation { }

    namespace GameFlow { }

    namespace MetaMenus { }

    namespace Multiplayer { }

    namespace Scenes { }

    namespace Shell { }

    namespace Sound { }

    namespace TableOverlays { }

    namespace TableView { }

    namespace Tutorial { }

    namespace UiToolkit { }
}

namespace Holdem { }
