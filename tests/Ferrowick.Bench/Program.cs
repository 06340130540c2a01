using Ferrowick.Bench;

Rules.Run();
