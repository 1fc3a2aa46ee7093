import { useEffect, useEffectEvent } from 'react';
import { ELEMENT_PARAMETERS } from '../../shell/initial-element';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { pageHistory } from '../../ui/overlay/history';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import type { WorkspaceStore } from './workspace-store';

type Arrival = Pick<TilesViewProps, 'getRoot' | 'onDocumentChange' | 'initialElement' | 'onInitialElementOpened'>;

/** Opens the element from the page's address, and adds it first if it is missing. */
export function useInitialElement(arrival: Arrival, store: WorkspaceStore): void {
  const { initialElement, onInitialElementOpened } = arrival;
  const { locale } = useLocale();
  const open = useEffectEvent(async (id: string) => {
    onInitialElementOpened();
    const { initialTarget } = await import('./initial-target');
    const { view, take, hit } = initialTarget(id, locale);
    const taken = take && changeProject(arrival, take);
    pageHistory.whenKnown(() => {
      // Removed from the address, since a reload would add the element again even after it was deleted.
      const { state, url } = pageHistory.current();
      const address = new URL(url);
      for (const name of ELEMENT_PARAMETERS) address.searchParams.delete(name);
      pageHistory.replace(state, address);
      if (taken || !take) store.replaceView(view, taken?.ref);
      if (hit) showHit(hit);
    });
  });
  useEffect(() => {
    if (initialElement) void open(initialElement).catch(() => {});
  }, [initialElement]);
}

/** The pages of the atlas read from the address which entry is open. */
function showHit(id: string): void {
  const { state, url } = pageHistory.current();
  const address = new URL(url);
  address.searchParams.set('atlasItem', id);
  pageHistory.replace(state, address);
}
