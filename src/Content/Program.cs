/// <summary>Starts the program.</summary>
public static class Program
{
    public static int Main(string[] args) => args.Length;
}
