#pragma warning disable IDE0005 // The tests that share this file need only some of them.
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
