using Engine;

/// <summary>Starts the program.</summary>
public static class Program
{
    public static int Main()
    {
        try
        {
            App.Start(new WindowPlatform("タヴェリン"));
            Greeting.Show();
            App.Run();
            return 0;
        }
        catch (PlatformException problem)
        {
            Console.Error.WriteLine(problem.Message);
            return 1;
        }
    }
}
