using System.Runtime.CompilerServices;
using System.Text;
using Engine;

/// <summary>
/// What the game's own files hold beyond the engine's kinds, and templates that are code instead of files.
/// </summary>
static class PackagedKinds
{
    // Whoever loads a file first finds them known, whatever the order of set-up.
#pragma warning disable CA2255
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Register()
    {
        Resources.Register(".bytes", (_, bytes) => Encoding.UTF8.GetString(bytes));
        Resources.Register(".template", (name, bytes) => Qvam.Templates.Make(name, Formats.TemplateFile.Read(bytes)));
        Resources.Add("PkgPrefab/InputTextCanvas", QvUtil.AeInputField.Template);
        Resources.Add("PkgPrefab/AeScrollView", QvUtil.AeScrollView.Template);
        Resources.Add("PkgPrefab/RippleCamera", new Template("RippleCamera", root => root.Add<Camera>()));
    }
}
