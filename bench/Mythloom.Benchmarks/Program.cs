Console.WriteLine("Mythloom");
