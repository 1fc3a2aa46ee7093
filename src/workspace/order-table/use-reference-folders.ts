import { useEffect } from 'react';
import { type ElementKey, parseElementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { changeProject, noStep } from '../../ui/change-project';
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
      const ref = parseElementKey(packet);
      const layOut = () => buildReferenceFolders(getRoot(), ref, locale);
      if (isShown) changeProject({ getRoot, onDocumentChange }, layOut, { undoKey: noStep(ref) });
    });
    return () => {
      isShown = false;
    };
  }, [getRoot, onDocumentChange, preview, packet, locale]);
}
