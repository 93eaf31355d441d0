using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Faceoff.GameCore.Foundation;

/// <summary>Writes to the log, and checks assertions, in released builds too.</summary>
public static class HxDebug
{
    public static void Log(object? message, object? context = null) => Engine.Log.Info(Text(message), context);

    public static void LogSF([StringSyntax("CompositeFormat")] string format, params ReadOnlySpan<object?> args) => Log(Text(format, args));

    public static void LogWarning(object? message, object? context = null) => Engine.Log.Warning(Text(message), context);

    public static void LogWarningSF([StringSyntax("CompositeFormat")] string format, params ReadOnlySpan<object?> args) =>
        LogWarning(Text(format, args));

    public static void LogError(object? message, object? context = null) => Engine.Log.Error(Text(message), context);

    public static void LogErrorSF([StringSyntax("CompositeFormat")] string format, params ReadOnlySpan<object?> args) =>
        LogError(Text(format, args));

    public static void Assert([DoesNotReturnIf(false)] bool condition, string message)
    {
        if (condition) return;
        if (Debugger.IsAttached) Debugger.Break();
        throw new AssertionFailedException(message);
    }

    /// <summary>Throws if the condition is false. Too slow for every frame, as the message is always formatted.</summary>
    public static void AssertSF(
        [DoesNotReturnIf(false)] bool condition, [StringSyntax("CompositeFormat")] string format, params ReadOnlySpan<object?> args) =>
        Assert(condition, Text(format, args));

    /// <summary>The arguments of the program, its own path first.</summary>
    public static string[] GetComandLineArgs() => [.. World.Current.Machine.Arguments];

    public static bool ComandLineArgsContains(string[] args, string value) =>
        Array.Exists(args, arg => arg.StartsWith(value, StringComparison.Ordinal));

    /// <summary>Returns the value from the first argument of the form "key:value"; empty if no such argument exists. Values can't contain colons.</summary>
    public static string ProcessComandLineArg(string[] args, string key)
    {
        if (args.Length == 0)
        {
            LogSF("No Comand Line Arguments where found.. Skipping: {0}", key);
            return "";
        }

        if (Array.Find(args, arg => arg.StartsWith(key + ":", StringComparison.Ordinal)) is { } found) return found.Split(':')[1];
        LogSF("No Comand Line Argument that matches '{0}' was found", key);
        return "";
    }

    private static string Text(object? message) => Convert.ToString(message, CultureInfo.InvariantCulture) ?? "";

    private static string Text(string format, ReadOnlySpan<object?> args)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, args);
        }
        catch (FormatException)
        {
            // Log the text without formatting: a name or message from outside may contain braces.
            return $"{format} ({string.Join(", ", args)})";
        }
    }
}
