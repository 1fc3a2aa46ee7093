import { useState } from 'react';
import type { BoardDocument } from '../model/board/types';
import { followRefs, keepRefs } from '../model/element/kept-refs';
import { useStableCallbacks } from './use-stable-callbacks';

/**
 * `useState` for plain data that names elements, by references or keys: when one is moved, by this window or another one, it is
 * named by where it lies now.
 */
export function useElementState<T>(root: BoardDocument, initial: T): readonly [T, (value: T) => void] {
  const [kept, setKept] = useState(() => keepRefs(root, initial));
  const { set } = useStableCallbacks({ set: (value: T) => setKept(() => keepRefs(root, value)) });
  return [followRefs(root, kept), set];
}
