using System.Globalization;
using System.Text.Json;

namespace Ferrowick;

/// <summary>One quote of the exchange-rate service. Only its bid is used: the price of one unit, written with a decimal point.</summary>
public sealed record CurrencyData(string? bid);

/// <summary>Converts money by the latest rates, each of which is fetched once while the console runs.</summary>
public sealed partial class ConsoleScreenManager
{
    const string Dollars = "USD";
    const int LongestReply = 64 * 1024;

    readonly Dictionary<string, CurrencyData> cache = [];
    HttpClient? rateClient;

    public string BuildApiUrl(string fromCurrency, string toCurrency) => $"{settings.RateService}json/last/{fromCurrency}-{toCurrency}";

    /// <param name="result">called exactly once: with true and the converted amount, or with false and the amount as it was</param>
    public IEnumerator<Wait> ConvertCurrency(string fromCurrency, string toCurrency, double amount, Action<bool, double> result)
    {
        if (fromCurrency == Dollars)
        {
            result(true, amount);
            yield break;
        }

        // The codes come from players' records and become part of an address.
        var mayAsk = settings.RateService.Length > 0 && IsCurrencyCode(fromCurrency) && IsCurrencyCode(toCurrency);
        var pair = fromCurrency + toCurrency;
        if (mayAsk && !cache.ContainsKey(pair))
        {
            var reply = Fetch(BuildApiUrl(fromCurrency, toCurrency));
            yield return Wait.Until(() => reply.IsCompleted);
            if (ReadQuote(reply, pair) is { } fetched)
            {
                cache[pair] = fetched;
                settings.Log($"{amount} {fromCurrency} -> {amount * Rate(fetched)} {toCurrency}");
            }
        }
        if (mayAsk && cache.TryGetValue(pair, out var quote))
            result(true, amount * Rate(quote));
        else
            result(false, amount);
    }

    async Task<byte[]> Fetch(string address)
    {
        rateClient ??= new() { Timeout = settings.RatePatience, MaxResponseContentBufferSize = LongestReply };
        return await rateClient.GetByteArrayAsync(address).ConfigureAwait(false);
    }

    /// <summary>The pair's quote, if the reply holds one with a usable rate. If not, the log says why.</summary>
    CurrencyData? ReadQuote(Task<byte[]> reply, string pair)
    {
        if (!reply.IsCompletedSuccessfully)
        {
            settings.Log($"Erro na requisição: {reply.Exception?.InnerException?.Message ?? "timeout"}");
            return null;
        }
        try
        {
            if (JsonSerializer.Deserialize<Dictionary<string, CurrencyData?>>(reply.Result)?.GetValueOrDefault(pair) is not { } quote)
            {
                settings.Log($"Erro ao buscar a chave no JSON: {pair}");
                return null;
            }
            return Rate(quote) is > 0 and < double.PositiveInfinity ? quote : throw new FormatException("The bid is no rate.");
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            settings.Log($"Erro ao parsear o JSON: {error.Message}");
            return null;
        }
    }

    /// <summary>Rates have single precision; only the product is computed in double.</summary>
    static double Rate(CurrencyData quote) => float.Parse(quote.bid ?? "", NumberStyles.Float, CultureInfo.InvariantCulture);

    static bool IsCurrencyCode(string code) => code.Length == 3 && code.All(char.IsAsciiLetterUpper);
}
