namespace Engine;

/// <summary>A real window with sound. The language, size and title come from the options.</summary>
public sealed class WindowPlatform : IPlatform
{
    public WindowPlatform(string title, int width = 1280, int height = 720) => throw new NotImplementedException();

    public bool WantsPicture => true;

    public void Open() => throw new NotImplementedException();

    public void Close() => throw new NotImplementedException();

    public void Poll() => throw new NotImplementedException();

    public void BeginPicture() => throw new NotImplementedException();

    public void EndPicture() => throw new NotImplementedException();

    public float NextStep(int framesPerSecond) => throw new NotImplementedException();
}

/// <summary>No window and no sound device; steps as fast as it can, each step 1/30 s long. Draws only the frames whose picture is asked for.</summary>
public sealed class HeadlessPlatform : IPlatform
{
    public HeadlessPlatform(int width = 1920, int height = 1080) => throw new NotImplementedException();

    public bool WantsPicture => throw new NotImplementedException();

    public void Open() => throw new NotImplementedException();

    public void Close() => throw new NotImplementedException();

    public void Poll() => throw new NotImplementedException();

    public void BeginPicture() => throw new NotImplementedException();

    public void EndPicture() => throw new NotImplementedException();

    public float NextStep(int framesPerSecond) => throw new NotImplementedException();

    /// <summary>Puts a finger on the screen, moves it or lifts it; arrives in the next step. Device pixels, origin at the bottom left.</summary>
    public void Touch(int finger, TouchPhase phase, float x, float y) => throw new NotImplementedException();

    public void Type(string text) => throw new NotImplementedException();

    public void PressBack() => throw new NotImplementedException();

    public void Resize(int width, int height) => throw new NotImplementedException();

    /// <summary>Draws the next step and returns it as RGBA, top row first.</summary>
    public byte[] TakePicture() => throw new NotImplementedException();
}
