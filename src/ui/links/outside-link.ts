import type { MouseEvent } from 'react';
import { loadableUrl } from '../../shell/files/assets';
import { hasNativeBridge } from '../../shell/native/bridge';
import { openWebsite } from './open-website';

/** Properties of a `SafeLink` that opens in the host app, or in a new tab. */
export function outsideLink(href: string, sourceId?: string) {
  return {
    href,
    onClick(event: MouseEvent) {
      if (!hasNativeBridge()) return;
      event.preventDefault();
      void openWebsite(href, { sourceId }).then((isOpen) => {
        if (!isOpen) window.open(loadableUrl(href), '_blank', 'noopener,noreferrer');
      });
    },
  };
}
