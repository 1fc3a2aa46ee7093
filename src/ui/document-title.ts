import { useEffect } from 'react';
import { APP_VERSION } from '../content/settings';

const PRODUCT = `Korvo Ruv ${APP_VERSION.version}`;

export const documentTitle = (name: string): string => `${name} · ${PRODUCT}`;

/** Names the screen in the window's title, which screen readers and the list of windows read out. */
export function useDocumentTitle(name: string): void {
  useEffect(() => {
    document.title = documentTitle(name);
    return () => {
      document.title = PRODUCT;
    };
  }, [name]);
}
