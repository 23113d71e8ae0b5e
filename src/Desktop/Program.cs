Console.WriteLine("Brambleholt");
