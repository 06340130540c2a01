namespace Ferrowick;

static class Program
{
    static void Main() => Console.WriteLine("The window comes next.");
}
