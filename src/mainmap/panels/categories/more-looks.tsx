import { useEffect, useEffectEvent, useRef } from 'react';
import { fillText } from '../../../base/text';
import { PAGE_TEMPLATES } from '../../../content/looks/page-designs';
import { createCategory } from '../../../model/categories/change-categories';
import { useLocale } from '../../../shell/language/locale';
import { changeProject } from '../../../ui/change-project';
import { RangeField } from '../../../ui/fields/panel-field';
import { Icon } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { offerUndo } from '../../../ui/notices/offer-undo';
import { Fold } from '../../../ui/pieces/fold';
import { offerLocalUndo } from '../../operations/local-undo';
import { currentPageLayout, setPageLayout } from '../../operations/page-layout';
import { useMap, useMapState } from '../../state/map-context';
import type { MapSettings } from '../../state/map-state';
import { ARRANGE_TEXTS } from './arrange-texts';

/** The size of the tiles on show, and templates for categories of one's own. */
export function MoreLooks({ onCreated }: { onCreated: (categoryId: string) => void }) {
  const map = useMap();
  const { p } = useLocale();
  const create = (template: (typeof PAGE_TEMPLATES)[number]) => {
    const { title, color, motif } = template;
    const created = changeProject(map.host(), (root) => createCategory(root, p(title), { color, motif }));
    if (!created) return;
    onCreated(created.categoryId);
    offerUndo(fillText(p(ARRANGE_TEXTS.created), { name: p(title) }), created.step);
  };
  return (
    <>
      <Fold title={p(ARRANGE_TEXTS.addOwn)}>
        <div className="templates">
          {PAGE_TEMPLATES.map((template) => (
            <button key={template.id} type="button" className="k-chip" data-once onClick={() => create(template)}>
              <MotifIcon name={template.motif} className="s" />
              {p(template.title)}
              <Icon name="plus" size={16} />
            </button>
          ))}
        </div>
      </Fold>
      <Fold title={p(ARRANGE_TEXTS.moreLooks)} note={p(ARRANGE_TEXTS.tileSize)}>
        <TileSize />
      </Fold>
    </>
  );
}

/** The pause after which a moved slider counts as released, in milliseconds. */
const PAUSE = 500;

function TileSize() {
  const map = useMap();
  const { p } = useLocale();
  const layout = useMapState(currentPageLayout);
  /** The settings before the slider was moved: one step back returns to them. */
  const before = useRef<Partial<MapSettings>>(undefined);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  const offerReturn = () => {
    clearTimeout(pause.current);
    if (before.current) offerLocalUndo(map, ARRANGE_TEXTS.tileSizeChanged, before.current);
    before.current = undefined;
  };
  const offerAtEnd = useEffectEvent(offerReturn);
  useEffect(() => () => offerAtEnd(), []);
  return (
    <RangeField
      label={p(ARRANGE_TEXTS.tileSize)}
      value={layout.tileScale}
      min={0.55}
      max={0.9}
      step={0.01}
      onChange={(tileScale) => {
        const former = setPageLayout(map, { ...layout, tileScale });
        before.current ??= former;
        clearTimeout(pause.current);
        pause.current = setTimeout(offerReturn, PAUSE);
      }}
    />
  );
}
