using System.Globalization;
using System.Runtime.InteropServices;

namespace Faceoff.Engine.Device;

/// <summary>
/// The machine on which the game runs: screen, pointer, keyboard, and the few things that only the operating system can do. This class is for tests
/// and tools, and does nothing to the real machine; the program with a window derives its own.
/// </summary>
public class Machine
{
    public ScreenInfo Screen { get; } = new();

    public Pointer Pointer { get; } = new();

    public Keyboard Keyboard { get; } = new();

    /// <summary>The command line, the program itself first.</summary>
    public IReadOnlyList<string> Arguments { get; init; } = Environment.GetCommandLineArgs();

    /// <summary>
    /// Where the game keeps its files on this machine from one run to the next. A second game on the same machine needs a folder of its own.
    /// </summary>
    public string DataFolder { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Faceoff Poker");

    /// <summary>The folder for files that the game can make again at any time, such as drawn art.</summary>
    public string CacheFolder { get; init; } = Path.Combine(CacheRoot(), "Faceoff Poker");

    /// <summary>The system's language, read before the game sets a culture of its own.</summary>
    private static readonly CultureInfo Spoken = CultureInfo.CurrentUICulture;

    private static readonly string Region = RegionInfo.CurrentRegion.TwoLetterISORegionName;

    /// <summary>The English name of the system's language, such as "English" or "Italian".</summary>
    public string Language { get; init; } = LanguageOf(Spoken);

    /// <summary>The two letters of the country that is set in the system, such as "US" or "IT". Empty if none is set.</summary>
    public string Country { get; init; } = CountryOf(Region);

    public DeviceType Type => OperatingSystem.IsAndroid() || OperatingSystem.IsIOS() ? DeviceType.Handheld : DeviceType.Desktop;

    /// <summary>A short description of the hardware, for those who help the player.</summary>
    public string Model { get; } = $"{RuntimeInformation.OSArchitecture}, {Environment.ProcessorCount} cores";

    /// <summary>The name of the graphics card, or of the software renderer that replaces it. Empty if there is no window.</summary>
    public virtual string GraphicsCard => "";

    public SystemFamily SystemFamily { get; } =
        OperatingSystem.IsWindows() ? SystemFamily.Windows :
        OperatingSystem.IsMacOS() ? SystemFamily.MacOS :
        OperatingSystem.IsLinux() ? SystemFamily.Linux : SystemFamily.Other;

    /// <summary>Name and version of the operating system.</summary>
    public string SystemName { get; } = RuntimeInformation.OSDescription;

    /// <summary>Null on machines that can't show reminders, such as all desktops.</summary>
    public IReminders? Reminders { get; init; }

    /// <summary>Whether the game wants to end. The program then leaves its main loop after the current frame.</summary>
    public bool IsQuitRequested { get; private set; }

    /// <summary>Returns whether the window may close at once. If not, the game has just asked the player whether to quit.</summary>
    public Func<bool>? MayClose { get; set; }

    /// <summary>The text on the system's clipboard.</summary>
    public virtual string Clipboard { get; set; } = "";

    /// <summary>Keeps the screen from turning off while the player only watches.</summary>
    public virtual bool KeepsScreenOn { get; set; }

    /// <summary>Shows a web page, or starts an e-mail for a "mailto:" address.</summary>
    /// <returns>False if no program on this machine can open the address.</returns>
    public virtual bool OpenUrl(string url) => true;

    /// <summary>Makes the machine vibrate once, briefly, if it can.</summary>
    public virtual void Vibrate() { }

    /// <summary>Changes the size of the window. The size of <see cref="Screen"/> stays the same.</summary>
    public virtual void ResizeWindow(int width, int height) { }

    public void Quit() => IsQuitRequested = true;

    /// <summary>Quits when the player closes the window, unless <see cref="MayClose"/> returns false.</summary>
    public void Close()
    {
        if (MayClose?.Invoke() != false) Quit();
    }

    internal void BeginFrame()
    {
        Pointer.BeginFrame();
        Keyboard.BeginFrame();
    }

    private static string CacheRoot()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify);
        if (OperatingSystem.IsWindows()) return Path.GetTempPath();
        if (OperatingSystem.IsMacOS()) return Path.Combine(home, "Library", "Caches");
        return Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } named ? named : Path.Combine(home, ".cache");
    }

    /// <summary>Returns "" for a region that is no country, such as "001" (the world) or "IV" (the invariant culture).</summary>
    private static string CountryOf(string region) => region.Length == 2 && region != "IV" ? region : "";

    private static string LanguageOf(CultureInfo culture)
    {
        while (!culture.IsNeutralCulture && culture.Parent != CultureInfo.InvariantCulture) culture = culture.Parent;
        return Equals(culture, CultureInfo.InvariantCulture) ? "English" : culture.EnglishName;
    }
}
