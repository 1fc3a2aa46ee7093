import { useState } from 'react';
import { LIBRARY_MATERIALS, type LibraryMaterial } from '../../../content/vocabulary/element-vocabulary';
import { buildOrderBoard } from '../../../model/order-table/order-board';
import { useLocale } from '../../../shell/language/locale';
import { SymbolIcon } from '../../../ui/icons/system-icon';
import { pageHistory } from '../../../ui/overlay/history';
import { listSlot } from '../../../ui/overlay/trail';
import { Choice } from '../../../ui/pieces/choice';
import type { WorkspacePageProps } from '../../page-props';
import { LIBRARY_LABELS, MATERIAL_ICONS, MATERIAL_LABELS } from '../shared/library-texts';
import { libraryKey, OrderLibrary, type OrderLibraryProps } from './order-library';

interface MyFilesPageProps extends WorkspacePageProps, Pick<OrderLibraryProps, 'onImportFiles'> {
  onEditSources?(): void;
}

/** A page with all elements that can be placed on the table. */
export function MyFilesPage(props: MyFilesPageProps) {
  const { p } = useLocale();
  const { root } = props;
  const [kind, setKind] = useState(() => openDrawer(root.id));
  const drawers = LIBRARY_MATERIALS.map((material) => ({
    value: material,
    label: p(MATERIAL_LABELS[material]),
    icon: <SymbolIcon name={MATERIAL_ICONS[material]} />,
  }));
  return (
    <section className="kfw-list kfw-files" aria-label={p(LIBRARY_LABELS.library)}>
      <Choice label={p(LIBRARY_LABELS.library)} options={drawers} value={kind} onChange={setKind} />
      <OrderLibrary key={kind} {...props} work={null} view={buildOrderBoard(root)} kind={kind} />
    </section>
  );
}

/** After a reload, the drawer with an expanded row. */
const openDrawer = (rootId: string): LibraryMaterial =>
  LIBRARY_MATERIALS.find((material) => pageHistory.values(listSlot(libraryKey(rootId, material))).length > 0) ??
  'documents';
