// Objects that never change in place can stand for what follows from them. That holds for what follows from the object
// alone: a node can lie on two boards, a board in two versions of the project, and what is shown can depend on the day or
// the language. Whatever a result needs besides its object is an input of `memoizeLatest`, so that nobody can forget it.
// Random lives of a project (`testing/laws`) compare what is remembered with new results.
//
// What is remembered for an element must not hold its board, as a value or an input: an element outlives many versions of its
// board, and would keep them all in memory.

/** Computes a value once per object. Use it only if the value depends on nothing else. */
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

/**
 * Computes a value from an object and further inputs. The last one for each object is returned again as long as all
 * inputs are the same.
 */
export function memoizeLatest<K extends object, Inputs extends readonly unknown[], V>(
  compute: (key: K, ...inputs: Inputs) => V,
): (key: K, ...inputs: Inputs) => V {
  const latest = new WeakMap<K, { inputs: Inputs; value: V }>();
  return (key, ...inputs) => {
    const before = latest.get(key);
    if (before?.inputs.every((input, at) => Object.is(input, inputs[at]))) return before.value;
    const value = compute(key, ...inputs);
    latest.set(key, { inputs, value });
    return value;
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
