/*
 * Connects the engine's view of the computer to the real one: clipboard and window size go
 * straight to raylib, and web links go to the desktop's shell. The one thing it holds on to is the
 * screen saver's hold, which lasts from one change of KeepsScreenOn to the next.
 */
using System.Diagnostics;
using Faceoff.Desktop.Rendering;
using Faceoff.Engine;
using Faceoff.Engine.Device;
using Raylib_cs;

namespace Faceoff.Desktop;

/// <summary>The player's computer, as far as the game needs it.</summary>
internal sealed class DesktopMachine : Machine
{
    private IDisposable? heldOff;

    public override string GraphicsCard => Gl.Card;

    public override string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    public override bool KeepsScreenOn
    {
        get => base.KeepsScreenOn;
        set
        {
            // Setting true twice must not end the running hold and take a new one.
            if (value == base.KeepsScreenOn) return;
            base.KeepsScreenOn = value;
            heldOff?.Dispose();
            heldOff = value ? ScreenSaver.HoldOff() : null;
        }
    }

    public override bool OpenUrl(string url)
    {
        // The service may send any address: open only those of web pages and mails, never a program.
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("https" or "http" or "mailto"))
        {
            Log.Error($"'{url}' is no web or mail address");
            return false;
        }

        try
        {
            // Start returns null if the shell starts no new process. Dispose frees only our
            // handle; the opened program runs on.
            Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Exception exception) when (exception is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            Log.Warning($"Nothing here opens '{url}': {exception.Message}");
            return false;
        }
    }

    public override void ResizeWindow(int width, int height) => Raylib.SetWindowSize(width, height);
}
