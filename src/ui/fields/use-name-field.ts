import { useRef, useState } from 'react';

/**
 * For a field that changes a name while one types. A name can't be empty, so whoever deletes it letter by letter and goes
 * gets back the one that they found, not its last letter. Until then the field stays empty for another name.
 */
export function useNameField(name: string, rename: (name: string) => unknown) {
  const found = useRef(name);
  const [isEmpty, setIsEmpty] = useState(false);
  return {
    value: isEmpty ? '' : name,
    onFocus(): void {
      found.current = name;
    },
    onBlur: (): void => setIsEmpty(false),
    onChange(typed: string): unknown {
      const hasWords = typed.trim() !== '';
      setIsEmpty(!hasWords);
      const next = hasWords ? typed : found.current;
      return next === name || rename(next);
    },
  };
}
