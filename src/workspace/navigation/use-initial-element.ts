import { useEffect, useEffectEvent } from 'react';
import { JUVRA_ENTRY_ID } from '../../model/records/legal-module';
import { useLocale } from '../../shell/locale';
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
    if (id !== JUVRA_ENTRY_ID) return;
    const { takeLegalModule } = await import('./take-legal-module');
    const taken = changeProject(arrival, (root) => takeLegalModule(root, locale));
    if (!taken) return;
    pageHistory.whenKnown(() => {
      // Removed from the address, since a reload would add the element again even after it was deleted.
      const { state, url } = pageHistory.current();
      const address = new URL(url);
      address.searchParams.delete('item');
      pageHistory.replace(state, address);
      store.replaceView('work-table', taken.ref);
    });
  });
  useEffect(() => {
    if (initialElement) void open(initialElement).catch(() => {});
  }, [initialElement]);
}
