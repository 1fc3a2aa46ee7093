import { useRef } from 'react';

/**
 * For a field that changes a name while one types. A name can't be empty, so whoever deletes it letter by letter and goes
 * gets back the one that they found, not its last letter.
 */
export function useNameField(name: string, rename: (name: string) => unknown) {
  const found = useRef(name);
  return {
    onFocus(): void {
      found.current = name;
    },
    onChange(typed: string): unknown {
      const next = typed.trim() === '' ? found.current : typed;
      return next === name || rename(next);
    },
  };
}
