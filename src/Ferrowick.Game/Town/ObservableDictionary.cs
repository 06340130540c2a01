using System.Collections;
using System.Collections.Specialized;
using System.ComponentModel;
using System.Diagnostics.CodeAnalysis;

namespace Ferrowick;

/// <summary>A dictionary that raises an event after each change, and another for Count when an entry was added or removed.</summary>
public sealed class ObservableDictionary<TKey, TValue> : IDictionary<TKey, TValue>, INotifyCollectionChanged, INotifyPropertyChanged
    where TKey : notnull
{
    readonly Dictionary<TKey, TValue> _dictionary = [];

    public event NotifyCollectionChangedEventHandler? CollectionChanged;
    public event PropertyChangedEventHandler? PropertyChanged;

    public TValue this[TKey key]
    {
        get => _dictionary[key];
        set
        {
            if (!_dictionary.TryGetValue(key, out var old))
            {
                Add(key, value);
                return;
            }
            _dictionary[key] = value;
            CollectionChanged?.Invoke(this, new(NotifyCollectionChangedAction.Replace, Pair(key, value), Pair(key, old)));
        }
    }

    public void Add(TKey key, TValue value)
    {
        _dictionary.Add(key, value);
        Tell(new(NotifyCollectionChangedAction.Add, Pair(key, value)));
    }

    public bool Remove(TKey key)
    {
        if (!_dictionary.Remove(key, out var old))
            return false;
        Tell(new(NotifyCollectionChangedAction.Remove, Pair(key, old)));
        return true;
    }

    public void Clear()
    {
        _dictionary.Clear();
        Tell(new(NotifyCollectionChangedAction.Reset));
    }

    public int Count => _dictionary.Count;
    public bool IsReadOnly => false;
    public ICollection<TKey> Keys => _dictionary.Keys;
    public ICollection<TValue> Values => _dictionary.Values;

    public bool ContainsKey(TKey key) => _dictionary.ContainsKey(key);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => _dictionary.TryGetValue(key, out value);

    public void Add(KeyValuePair<TKey, TValue> item) => Add(item.Key, item.Value);

    public bool Remove(KeyValuePair<TKey, TValue> item) => Remove(item.Key);

    public bool Contains(KeyValuePair<TKey, TValue> item) => _dictionary.Contains(item);

    public void CopyTo(KeyValuePair<TKey, TValue>[] array, int arrayIndex) =>
        ((ICollection<KeyValuePair<TKey, TValue>>)_dictionary).CopyTo(array, arrayIndex);

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => _dictionary.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    static KeyValuePair<TKey, TValue> Pair(TKey key, TValue value) => new(key, value);

    void Tell(NotifyCollectionChangedEventArgs change)
    {
        CollectionChanged?.Invoke(this, change);
        PropertyChanged?.Invoke(this, new(nameof(Count)));
    }
}
