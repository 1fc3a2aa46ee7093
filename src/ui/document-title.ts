import { useEffect } from 'react';
import { APP_VERSION } from '../content/settings';

/** Names the screen in the window's title, which screen readers and the list of windows read out. */
export function useDocumentTitle(name: string): void {
  useEffect(() => {
    const product = `Korvo Ruv ${APP_VERSION.version}`;
    document.title = `${name} · ${product}`;
    return () => {
      document.title = product;
    };
  }, [name]);
}
