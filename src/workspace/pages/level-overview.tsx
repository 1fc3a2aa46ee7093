import type { CSSProperties } from 'react';
import { colonIn, joinWords } from '../../base/languages';
import { standardOrderDefinition } from '../../content/categories/standard-orders';
import { CANVAS_LABEL, OWN_MAP_LABEL } from '../../content/texts/open-map-labels';
import { PLANE_NOTES } from '../../content/texts/plane-notes';
import { studioLabel } from '../../content/texts/studio-labels';
import { INTAKE_NAMES } from '../../content/texts/words';
import { AGENDA_PAGE_TITLE, DESK_LABEL, LAYER_COLOR_LABEL } from '../../content/texts/workspace-labels';
import { LEVELS_LABEL, PLANE_HOMES, PLANE_NAMES, PLANES } from '../../content/vocabulary/planes';
import type { ViewKey } from '../../model/pages/view-keys';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { pageHistory } from '../../ui/overlay/history';
import { Sheet } from '../../ui/overlay/sheet';
import { STANDARD_ORDERS_LABEL } from '../lists/list-texts';
import { planeEntry, rowsWithPages } from '../navigation/existing-pages';
import { hasPage } from './page-table';
import { PlaceSign } from './place-sign';

/** They say what the other lists are like. */
const NAMED_ORDERS = ['tasks', 'finance', 'contacts'];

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
  const { locale, p } = useLocale();
  const closeThen = (action: () => void) => () => {
    onClose();
    pageHistory.afterStep(action);
  };
  // The page opens at once, before the focus returns to the button of this sheet, so that it gets the focus.
  const goTo = (view: ViewKey) => {
    onClose();
    onGo(view);
  };
  return (
    <Sheet
      open
      onClose={onClose}
      history={false}
      title={p(LEVELS_LABEL)}
      tools={onColor && <IconButton name="paint" label={p(LAYER_COLOR_LABEL)} onClick={onColor} />}
    >
      <fieldset className="k-places" aria-label={p(LEVELS_LABEL)} data-korvo-level-overview>
        {rowsWithPages(hasPage).map((row) => (
          <button
            key={row}
            type="button"
            data-level={PLANES[row]}
            data-autofocus={row === currentRow || undefined}
            aria-current={row === currentRow ? 'page' : undefined}
            style={{ '--near': 0.84 + 0.16 * row } as CSSProperties}
            onClick={() => goTo(planeEntry(row, hasPage)!)}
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
        {hasPage('agenda') && (
          <button type="button" className="k-button quiet" onClick={() => goTo('agenda')}>
            {p(AGENDA_PAGE_TITLE)}
          </button>
        )}
        {(['documents', 'media'] as const).map((kind) => (
          <button key={kind} type="button" className="k-button quiet" onClick={() => goTo(`upload-${kind}`)}>
            {p(INTAKE_NAMES[kind])}
          </button>
        ))}
        <button type="button" className="k-button quiet whole" onClick={onLists}>
          {p(STANDARD_ORDERS_LABEL)}
          {colonIn(locale)}
          {joinWords(
            NAMED_ORDERS.map((key) => standardOrderDefinition(key, locale)!.title),
            locale,
          )}{' '}
          …
        </button>
        <button type="button" className="k-button quiet" onClick={closeThen(onOpenMap)}>
          {p(OWN_MAP_LABEL)}
        </button>
        <button type="button" className="k-button quiet" onClick={closeThen(onCanvas)}>
          {p(CANVAS_LABEL)}
        </button>
        <button type="button" className="k-button quiet" onClick={closeThen(onWorlds)}>
          {studioLabel('boards', locale)}
        </button>
        <button type="button" className="k-button quiet" onClick={onDesk}>
          {p(DESK_LABEL)}
        </button>
      </div>
    </Sheet>
  );
}
