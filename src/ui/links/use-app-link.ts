import { type MouseEvent, useState } from 'react';
import { hasNativeBridge } from '../../shell/native/bridge';
import { openWebsite } from './open-website';

/** For links that the host app opens in a view of its own; a browser follows them. Tells when the app has failed. */
export function useAppLink(address: string, sourceId?: string) {
  const [hasFailed, setFailed] = useState(false);
  const onClick = async (event: MouseEvent) => {
    if (!hasNativeBridge()) return;
    event.preventDefault();
    setFailed(false);
    setFailed(!(await openWebsite(address, { sourceId })));
  };
  return { hasFailed, onClick };
}
