import { useEffect } from 'react';
import { type ElementKey, parseElementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/locale';
import { changeProject } from '../../ui/change-project';
import type { WorkspacePageProps } from '../page-props';

/** Lays the materials of a packet out around it when its table is shown for the first time. */
export function useReferenceFolders(
  { getRoot, onDocumentChange, preview }: Pick<WorkspacePageProps, 'getRoot' | 'onDocumentChange' | 'preview'>,
  packet: ElementKey | undefined,
): void {
  const { locale } = useLocale();
  useEffect(() => {
    if (preview || packet === undefined) return;
    let isShown = true;
    void import('../../model/order-table/reference-folders').then(({ buildReferenceFolders }) => {
      const layOut = () => buildReferenceFolders(getRoot(), parseElementKey(packet), locale);
      // Nobody asked for it, so it isn't a step of its own to undo.
      if (isShown) changeProject({ getRoot, onDocumentChange }, layOut, { undoKey: 'join' });
    });
    return () => {
      isShown = false;
    };
  }, [getRoot, onDocumentChange, preview, packet, locale]);
}
