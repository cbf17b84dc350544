using System.Numerics;

namespace Qv;

/// <summary>
/// The framework's debug interface. Only a development build would fill it: here no operation has an effect.
/// </summary>
public static class QvDebug
{
    public static bool IsConsole => true;
    public static bool IsWeb => true;
    public static bool IsNetwork => false;
    public static bool IsSaveLog => false;
    public static bool IsInGameConsole => true;
    public static bool IsScript => true;

    public static void StartConsole() { }
    public static void StartWeb() { }
    public static void StartNetwork() { }
    public static void StartSaveLog() { }
    public static void StartInGameConsole() { }
    public static void StartScript() { }
    public static void End() { }
    public static Id.Server GetServer() => Id.Server.Release;

    public static void Log(string text) { }
    public static void Log(string format, params object[] arguments) { }
    public static void Log(object value, string name) { }
    public static void Log(bool value, string name) { }
    public static void Log(byte value, string name) { }
    public static void Log(sbyte value, string name) { }
    public static void Log(char value, string name) { }
    public static void Log(short value, string name) { }
    public static void Log(ushort value, string name) { }
    public static void Log(int value, string name) { }
    public static void Log(uint value, string name) { }
    public static void Log(long value, string name) { }
    public static void Log(ulong value, string name) { }
    public static void Log(float value, string name) { }
    public static void Log(double value, string name) { }
    public static void Log(decimal value, string name) { }
    public static void Log(Vector2 value, string name) { }
    public static void Log(Vector3 value, string name) { }
    public static void Log(Vector4 value, string name) { }
    public static void Log(Matrix4x4 value, string name) { }
    public static void Log(Quaternion value, string name) { }
    public static void LogWarning(string text) { }
    public static void LogWarning(string format, params object[] arguments) { }
    public static void LogError(string text) { }
    public static void LogError(string format, params object[] arguments) { }

    public static void Disp(string text) { }
    public static void Disp(string format, params object[] arguments) { }
    public static void Disp(object value, string name) { }
    public static void Disp(bool value, string name) { }
    public static void Disp(byte value, string name) { }
    public static void Disp(sbyte value, string name) { }
    public static void Disp(char value, string name) { }
    public static void Disp(short value, string name) { }
    public static void Disp(ushort value, string name) { }
    public static void Disp(int value, string name) { }
    public static void Disp(uint value, string name) { }
    public static void Disp(long value, string name) { }
    public static void Disp(ulong value, string name) { }
    public static void Disp(float value, string name) { }
    public static void Disp(double value, string name) { }
    public static void Disp(decimal value, string name) { }
    public static void Disp(Vector2 value, string name) { }
    public static void Disp(Vector3 value, string name) { }
    public static void Disp(Vector4 value, string name) { }
    public static void Disp(Matrix4x4 value, string name) { }
    public static void Disp(Quaternion value, string name) { }

    public static void Assert(string text, bool condition) { }
    public static void Assert(string format, bool condition, params object[] arguments) { }

    public static void WriteLogFile(string text) { }
    public static void WriteLogFile(string format, params object[] arguments) { }
    public static string? ReadLogFile() => null;
    public static void DeleteLogFile() { }
}
