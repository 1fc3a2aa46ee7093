/** Computes a value once per object. Only for objects that never change in place. */
export function memoizeWeak<K extends object, V>(compute: (key: K) => V): (key: K) => V {
  const known = new WeakMap<K, { value: V }>();
  return (key) => {
    let entry = known.get(key);
    if (!entry) {
      entry = { value: compute(key) };
      known.set(key, entry);
    }
    return entry.value;
  };
}

/** Computes a value when it is first asked for, so that loading the module costs nothing. */
export function once<V>(compute: () => V): () => V {
  let entry: { value: V } | undefined;
  return () => {
    entry ??= { value: compute() };
    return entry.value;
  };
}

/** An object whose members are computed when they are first read. */
export function lazyMembers<T extends object>(computations: { readonly [Name in keyof T]: () => T[Name] }): T {
  const members = Object.entries<() => unknown>(computations).map(([name, compute]) => [name, { get: once(compute) }]);
  return Object.defineProperties({}, Object.fromEntries(members)) as T;
}
