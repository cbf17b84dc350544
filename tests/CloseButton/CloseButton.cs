/*
 * Asks the window whose decimal id is the first argument to close, by sending it a
 * WM_DELETE_WINDOW client message through libX11. Main opens the display, looks up both atoms on
 * it, sends the event and disconnects; it returns 1 when there is no display or the event was not
 * sent.
 */
using System;
using System.Globalization;
using System.Runtime.InteropServices;

/// <summary><c>CloseButton WINDOW</c> asks an X11 window to close, as a window manager does.</summary>
static partial class CloseButton
{
    const string X11 = "libX11.so.6";
    /// <summary>
    /// EventSize counts longs: 24 of eight bytes make 192, the size of the XEvent union that
    /// XSendEvent expects.
    /// </summary>
    const int ClientMessage = 33, BitsPerValue = 32, EventSize = 24;

    static int Main(string[] args)
    {
        var window = long.Parse(args[0], CultureInfo.InvariantCulture);
        var display = XOpenDisplay(0);
        if (display == 0) return 1;

        // An XClientMessageEvent; on a 64-bit system each of its fields takes eight bytes.
        Span<long> message = stackalloc long[EventSize];
        message[0] = ClientMessage;
        message[4] = window;
        message[5] = XInternAtom(display, "WM_PROTOCOLS", 0);
        message[6] = BitsPerValue;
        message[7] = XInternAtom(display, "WM_DELETE_WINDOW", 0);
        var sent = XSendEvent(display, window, 0, 0, message) != 0;
        // Xlib queues its requests; closing the display flushes them, so the event goes out before
        // the process ends.
        _ = XCloseDisplay(display);
        return sent ? 0 : 1;
    }

    [LibraryImport(X11)]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport(X11)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial long XInternAtom(nint display, string name, int onlyIfThere);

    [LibraryImport(X11)]
    private static partial int XSendEvent(nint display, long window, int propagate, long mask, Span<long> message);
}
