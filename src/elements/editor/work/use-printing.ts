import { useSyncExternalStore } from 'react';

let isPrinting = false;

function watchPrinting(onChange: () => void): () => void {
  const follow = ({ type }: Event) => {
    isPrinting = type === 'beforeprint';
    onChange();
  };
  window.addEventListener('beforeprint', follow);
  window.addEventListener('afterprint', follow);
  return () => {
    window.removeEventListener('beforeprint', follow);
    window.removeEventListener('afterprint', follow);
  };
}

/** Whether the page is drawn for paper, where nobody can scroll or open anything. */
export const usePrinting = (): boolean => useSyncExternalStore(watchPrinting, () => isPrinting);
