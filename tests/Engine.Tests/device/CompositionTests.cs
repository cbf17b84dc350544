using System.Text;
using SDL;
using TestHost;

namespace Engine.Tests;

/// <summary>What an input method sends while Japanese is typed: reading, conversion, choice.</summary>
public unsafe class CompositionTests
{
    readonly SdlEvents events = new();

    void Edit(string text, bool chosen = false, int from = -1, int length = -1)
    {
        fixed (byte* bytes = Encoding.UTF8.GetBytes(text + "\0"))
        {
            SDL_Event news = default;
            if (chosen)
            {
                news.text.type = SDL_EventType.SDL_EVENT_TEXT_INPUT;
                news.text.text = bytes;
            }
            else
            {
                news.edit.type = SDL_EventType.SDL_EVENT_TEXT_EDITING;
                news.edit.text = bytes;
                (news.edit.start, news.edit.length) = (from, length);
            }

            events.Take(news);
        }
    }

    void Press(SDL_Keycode key)
    {
        SDL_Event news = default;
        news.key.type = SDL_EventType.SDL_EVENT_KEY_DOWN;
        news.key.key = key;
        events.Take(news);
    }

    [Fact]
    public void TheFieldShowsTheReadingAndKeepsTheChosenWord()
    {
        using var host = new EngineHost();
        var field = new SceneObject("field").Add<TextField>();
        var ended = 0;
        field.EditEnded += _ => ended++;
        field.Text = "お";
        field.Activate();
        Edit("さけ");
        Assert.Equal(("お", "おさけ"), (field.Text, field.Shown));
        Edit("酒を", from: 0, length: 1);
        Assert.Equal(("お酒を", (0, 1)), (field.Shown, field.Converted));
        // Enter chooses the word here; it is no end of the text yet.
        Press(SDL_Keycode.SDLK_RETURN);
        Edit("酒", chosen: true);
        Assert.Equal(("お酒", "お酒", 0), (field.Text, field.Shown, ended));
        Press(SDL_Keycode.SDLK_RETURN);
        Assert.Equal((1, "お酒", false), (ended, field.Text, field.Active));
        Press(SDL_Keycode.SDLK_ESCAPE);
        host.Step();
        Assert.True(Input.BackPressed);
    }
}
