import type { CSSProperties } from 'react';
import { CANVAS_LABEL, OWN_MAP_LABEL } from '../../content/texts/open-map-labels';
import { PLANE_NOTES } from '../../content/texts/plane-notes';
import { STANDARD_ORDERS_LABEL } from '../../content/texts/standard-order-labels';
import { STUDIO_LABELS } from '../../content/texts/studio-labels';
import { INTAKE_NAMES } from '../../content/texts/words';
import { AGENDA_PAGE_TITLE, DESK_LABEL, LAYER_COLOR_LABEL } from '../../content/texts/workspace-labels';
import { LEVELS_LABEL, PLANE_HOMES, PLANE_NAMES, PLANES } from '../../content/vocabulary/planes';
import type { ViewKey } from '../../model/pages/view-keys';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { pageHistory } from '../../ui/overlay/history';
import { Sheet } from '../../ui/overlay/sheet';
import { PlaceSign } from './place-sign';

interface LevelOverviewProps {
  onClose(): void;
  currentRow: number;
  onGo(view: ViewKey): void;
  onWorlds(): void;
  onCanvas(): void;
  onOpenMap(): void;
  onLists(): void;
  onDesk(): void;
  /** Only homes have a background colour to choose. */
  onColor?: () => void;
}

/** The list of planes, with buttons for what isn't on any of them. */
export function LevelOverview({
  currentRow,
  onGo,
  onWorlds,
  onCanvas,
  onOpenMap,
  onLists,
  onDesk,
  onColor,
  onClose,
}: LevelOverviewProps) {
  const { p } = useLocale();
  const closeThen = (action: () => void) => () => {
    onClose();
    pageHistory.afterStep(action);
  };
  // The page opens at once, before the focus returns to the button of this sheet, so that it gets the focus.
  const goTo = (view: ViewKey) => {
    onClose();
    onGo(view);
  };
  // What one does every day comes first.
  const doors = [
    { motif: 'calendar', name: AGENDA_PAGE_TITLE, open: () => goTo('agenda') },
    { motif: 'list', name: STANDARD_ORDERS_LABEL, open: onLists },
    { motif: 'document', name: INTAKE_NAMES.documents, open: () => goTo('upload-documents') },
    { motif: 'image', name: INTAKE_NAMES.media, open: () => goTo('upload-media') },
    { motif: 'grid', name: OWN_MAP_LABEL, open: closeThen(onOpenMap) },
    { motif: 'design', name: CANVAS_LABEL, open: closeThen(onCanvas) },
    { motif: 'book', name: DESK_LABEL, open: onDesk },
    { motif: 'folders', name: STUDIO_LABELS.boards, open: closeThen(onWorlds) },
  ];
  return (
    <Sheet
      open
      onClose={onClose}
      history={false}
      title={p(LEVELS_LABEL)}
      tools={onColor && <IconButton name="paint" label={p(LAYER_COLOR_LABEL)} onClick={onColor} />}
    >
      <fieldset className="k-places" aria-label={p(LEVELS_LABEL)} data-korvo-level-overview>
        {PLANES.map((plane, row) => (
          <button
            key={plane}
            type="button"
            data-level={plane}
            data-autofocus={row === currentRow || undefined}
            aria-current={row === currentRow ? 'page' : undefined}
            style={{ '--near': 0.84 + 0.16 * row } as CSSProperties}
            onClick={() => goTo(PLANE_HOMES[row]!)}
          >
            <span className="k-stone">
              <PlaceSign view={PLANE_HOMES[row]!} />
            </span>
            <span>
              <b lang="en">{PLANE_NAMES[row]}</b>
              <span className="k-small">{p(PLANE_NOTES[row]!)}</span>
            </span>
          </button>
        ))}
      </fieldset>
      <div className="k-doors">
        <ul>
          {doors.map(({ motif, name, open }) => (
            <li key={motif}>
              <button type="button" onClick={open}>
                <MotifIcon name={motif} />
                {p(name)}
              </button>
            </li>
          ))}
        </ul>
      </div>
    </Sheet>
  );
}
