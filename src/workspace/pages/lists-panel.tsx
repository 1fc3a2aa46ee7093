import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import { INTAKE_NAMES } from '../../content/texts/words';
import { LISTS_LABEL } from '../../content/texts/workspace-labels';
import { INTAKE_ORDERS } from '../../content/vocabulary/element-vocabulary';
import type { BoardDocument } from '../../model/board/types';
import { listPersonalMaplines } from '../../model/collection/personal-maps';
import type { ViewKey } from '../../model/pages/view-keys';
import { useLocale } from '../../shell/language/locale';
import { Sheet } from '../../ui/overlay/sheet';
import { Row } from '../../ui/pieces/row';
import { TileArt } from '../../ui/tiles/tile-art';

interface ListsPanelProps {
  root: BoardDocument;
  onGo(view: ViewKey): void;
  onArchive(): void;
  onTutorial(): void;
  onClose(): void;
}

const ICONS = { documents: 'document', media: 'image', sources: 'source', social: 'social' } as const;

/** Leads to the lists of the elements, and to the lessons about the gestures. */
export function ListsPanel({ root, onGo, onArchive, onTutorial, onClose }: ListsPanelProps) {
  const { p } = useLocale();
  const pages = [
    ...INTAKE_ORDERS.map((view) => ({ view, icon: ICONS[view], title: p(INTAKE_NAMES[view]) })),
    ...listPersonalMaplines(root).map(({ key, title }) => ({
      view: `personal:${key}` as const,
      icon: 'folder',
      title,
    })),
  ];
  return (
    <Sheet open onClose={onClose} history={false} title={p(LISTS_LABEL)}>
      <ul className="k-list">
        {pages.map(({ view, icon, title }) => (
          <Row
            key={view}
            title={title}
            start={<TileArt plane="elements" name={icon} />}
            onClick={() => {
              onClose();
              onGo(view);
            }}
          />
        ))}
        <Row
          title={p(STANDARD_ORDER_LABELS.archived)}
          start={<TileArt plane="elements" name="folder" />}
          onClick={onArchive}
        />
        <Row title="Tutorial" start={<TileArt plane="elements" name="learn" />} onClick={onTutorial} />
      </ul>
    </Sheet>
  );
}
