using Bench;

// dotnet run -c Release --project bench -- NAME [seconds]
(string Name, string What, Action<int> Run)[] benches =
[
    ("messages", "small messages from the socket to their handler, and the receive thread at rest", MessageBench.Run),
    ("traffic", "mixed messages both ways at 5,000 a second, connections ending at random", TrafficBench.Run),
];

var chosen = benches.FirstOrDefault(bench => bench.Name == args.FirstOrDefault());
if (chosen.Run is null)
{
    foreach (var (name, what, _) in benches) Console.WriteLine($"{name,-12}{what}");
    return;
}
chosen.Run(args.Length > 1 ? int.Parse(args[1]) : 10);
