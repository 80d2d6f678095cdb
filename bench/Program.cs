Console.WriteLine("The Lamplit Road");
