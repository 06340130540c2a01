using Ferrowick.Bench;

if (args is ["sheets", var folder, .. var families]) Sheets.Draw(folder, families);
else Console.WriteLine("Nothing is measured yet.");
