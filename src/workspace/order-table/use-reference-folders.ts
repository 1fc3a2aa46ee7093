import { useEffect } from 'react';
import { type ElementKey, parseElementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import type { WorkspacePageProps } from '../page-props';

/** Places the materials of a packet around it when its table is shown for the first time. */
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
      // An automatic change, so it isn't an undo step of its own.
      if (isShown) changeProject({ getRoot, onDocumentChange }, layOut, { undoKey: 'join' });
    });
    return () => {
      isShown = false;
    };
  }, [getRoot, onDocumentChange, preview, packet, locale]);
}
