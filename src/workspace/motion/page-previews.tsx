import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { createPortal, flushSync } from 'react-dom';

/** Draws a page into the element at once. The answer takes it away again. */
export type ShowPreview = (host: HTMLElement, page: ReactNode) => () => void;

/** Holds the pages that lie beside the current one during a swipe, so that nothing else is drawn again for them. */
export function PagePreviews({ ref }: { ref: Ref<ShowPreview> }) {
  const [pages, setPages] = useState<readonly { host: HTMLElement; page: ReactNode }[]>([]);
  useImperativeHandle(
    ref,
    () => (host, page) => {
      flushSync(() => setPages((shown) => [...shown, { host, page }]));
      return () => setPages((shown) => shown.filter((entry) => entry.host !== host));
    },
    [],
  );
  return pages.map(({ host, page }) => createPortal(page, host));
}
